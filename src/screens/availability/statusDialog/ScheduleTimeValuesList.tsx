import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMount } from '@/foundation/react/useMount';
import { selectProviderStatusSchedulingTimeValuesByProviderId } from '@/rdx/provider/selectors';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Button } from '@/uikit/Button/Button';

interface Props {
  status: 'busy' | 'inactive';
  providerId: number | undefined;
  /** Null: without an end. */
  onItemPress(minutes: number | null): void;
}

const texts = $tk.components.providerStatusBar;
const { button: testID } = $tid.components.AvailabilityStatus.scheduleTimeValues;

/** The second tap of a double one, which was meant for the dialog before this one, must not choose a time. */
const useIsTapMeant = () => {
  const [isMeant, setIsMeant] = useState(false);
  useMount(() => {
    const timer = setTimeout(() => setIsMeant(true), 300);
    return () => clearTimeout(timer);
  });
  return isMeant;
};

/** How long the provider may be busy or offline, as the platform offers it. */
export const ScheduleTimeValuesList = ({ status, providerId, onItemPress }: Props) => {
  const isTapMeant = useIsTapMeant();
  const offered = useSelectorWithArgs(selectProviderStatusSchedulingTimeValuesByProviderId, providerId);
  if (!offered) return null;
  const values = status === 'busy' ? offered.busy_mode_in_minutes : [...offered.inactive_mode_in_minutes, null];
  return (
    <View style={[styles.list, !isTapMeant && styles.untouchable]}>
      {values.map((minutes) => (
        <Button
          key={minutes}
          type="Secondary"
          fontType="BodyLAccent"
          intlId={minutes ? texts.scheduleTimeValueLabel : texts.indefinitely}
          intlValues={{ number: minutes }}
          testID={getExtendedTestID(testID, minutes ? String(minutes) : 'indefinitely')}
          onPress={() => onItemPress(minutes)}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  list: { gap: 8, marginTop: 16, marginBottom: 8 },
  untouchable: { pointerEvents: 'none' },
});
