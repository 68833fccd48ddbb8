import { StyleSheet, View } from 'react-native';
import {
  selectIsProviderAvailabilityInTransitionByProviderId,
  selectProviderStatusSchedulingTimeValuesByProviderId,
} from '@/rdx/provider/selectors';
import type { FollowUpProps } from '@/screens/availability/FollowUpProps';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { BusyModeLink } from './BusyModeIntroductionModal';

interface ScheduleTimeValuesListProps {
  status: 'busy' | 'inactive';
  providerId: number | undefined;
  /** Null means indefinitely. */
  onItemPress(minutes: number | null): void;
}

const texts = $tk.components.providerStatusBar;
const { button: testID } = $tid.components.AvailabilityStatus.scheduleTimeValues;

/** The durations that the platform offers for a status. They are disabled while an earlier change is pending. */
const ScheduleTimeValuesList = ({ status, providerId, onItemPress }: ScheduleTimeValuesListProps) => {
  const offered = useSelectorWithArgs(selectProviderStatusSchedulingTimeValuesByProviderId, providerId);
  const isChanging = useSelectorWithArgs(selectIsProviderAvailabilityInTransitionByProviderId, providerId);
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
          disabled={isChanging}
          takesEffectAtOnce
          onPress={() => onItemPress(minutes)}
        />
      ))}
    </View>
  );
};

interface Props extends FollowUpProps {
  /** The status that staff chose. */
  selectedAvailabilityState: 'busy' | 'inactive';
  providerId: number | undefined;
  /** Null means indefinitely. */
  onSelectTimestamp(minutes: number | null): void;
  onHowBusyWorksPress(): void;
}

const content = {
  busy: { title: texts.activateBusyMode, description: texts.busyModeShortDescription },
  inactive: { title: $tk.components.AvailabilityModal.goOffline, description: texts.offlineShortDescription },
};

/** Asks how long the provider is to be busy or offline. */
export const ScheduledAvailabilityModal = (props: Props) => {
  const { selectedAvailabilityState: status, providerId, onSelectTimestamp, onHowBusyWorksPress, ...others } = props;
  const { title, description } = content[status];
  return (
    <CommonModalOrientationAware
      isVisible
      titleIntlId={title}
      testID={$tid.components.AvailabilityStatus.scheduledAvailabilityModal}
      {...others}
    >
      <Text type="BodyMRegular" color={Colors.content.secondary} intlId={description} style={styles.description} />
      {status === 'busy' && <BusyModeLink onPress={onHowBusyWorksPress} />}
      <ScheduleTimeValuesList status={status} providerId={providerId} onItemPress={onSelectTimestamp} />
    </CommonModalOrientationAware>
  );
};

const styles = StyleSheet.create({
  description: { marginTop: 8 },
  list: { gap: 8, marginTop: 16, marginBottom: 8 },
});
