import { StyleSheet, View } from 'react-native';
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

/** How long the provider may be busy or offline, as the platform offers it. */
export const ScheduleTimeValuesList = ({ status, providerId, onItemPress }: Props) => {
  const offered = useSelectorWithArgs(selectProviderStatusSchedulingTimeValuesByProviderId, providerId);
  if (!offered) return null;
  const values = status === 'busy' ? offered.busy_mode_in_minutes : [...offered.inactive_mode_in_minutes, null];
  return (
    <View style={styles.list}>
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

const styles = StyleSheet.create({ list: { gap: 8, marginTop: 16, marginBottom: 8 } });
