import { StyleSheet } from 'react-native';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FollowUpProps } from '../FollowUpProps';
import { BusyModeLink } from './BusyModeLink';
import { ScheduleTimeValuesList } from './ScheduleTimeValuesList';

interface Props extends FollowUpProps {
  /** The status that staff chose. */
  selectedAvailabilityState: 'busy' | 'inactive';
  providerId: number | undefined;
  /** Null: without an end. */
  onSelectTimestamp(minutes: number | null): void;
  onHowBusyWorksPress(): void;
}

const texts = $tk.components.providerStatusBar;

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

const styles = StyleSheet.create({ description: { marginTop: 8 } });
