import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Icon } from '@/uikit/Icon/Icon';
import { availabilityStatusToBackgroundColor, availabilityStatusToTextColor } from '../statusLooks';
import { AvailabilityStatusLabel } from './AvailabilityStatusLabel';
import { useCurrentAndUpcomingStatuses } from './useCurrentAndUpcomingStatuses';

interface Props {
  providerId: number | undefined;
  /** Omitted where the pill is part of a bigger button. */
  onPress?(): void;
  /** For dark backgrounds. */
  darkMode?: boolean;
  testId?: string;
  labelTestId?: string;
}

/** A pill with the provider's status, such as "Online until 22:00". */
export const AvailabilityStatusIndicator = ({ providerId, onPress, darkMode, testId, labelTestId }: Props) => {
  const { currentStatus, upcomingStatus, upcomingStatusTime } = useCurrentAndUpcomingStatuses(providerId);
  if (!currentStatus) return null;
  const scheme = darkMode ? 'dark' : 'light';
  const color = availabilityStatusToTextColor[currentStatus]?.[scheme];
  const backgroundColor = availabilityStatusToBackgroundColor[currentStatus]?.[scheme];
  const pill = { style: [styles.pill, { backgroundColor }], testID: testId };
  const content = (
    <>
      <AvailabilityStatusLabel
        status={currentStatus}
        upcomingStatus={upcomingStatus}
        upcomingStatusTime={upcomingStatusTime}
        textColor={color}
        labelTestId={labelTestId}
      />
      <Icon name="chevron-down" size={19} color={color} testID={$tid.components.AvailabilityStatus.dropdownIcon} />
    </>
  );
  if (!onPress) return <View {...pill}>{content}</View>;
  return (
    <touchables.dimming role="button" hitSlop={getHitSlop(12)} onPress={onPress} {...pill}>
      {content}
    </touchables.dimming>
  );
};

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 28,
    borderRadius: 14,
    paddingLeft: 12,
    paddingRight: 8,
  },
});
