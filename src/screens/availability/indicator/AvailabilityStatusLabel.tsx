import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isMoreThanAFullDayFromNow } from '@/foundation/time/comparisons';
import { getFormattedTime, getLocalizedDayName } from '@/foundation/time/formatting';
import { selectAppLocale } from '@/rdx/locales/slice';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import type { AvailabilityStatus } from '../availabilityStatuses';
import { availabilityStatusToIntlName } from '../statusLooks';

interface Props {
  status: AvailabilityStatus | undefined;
  upcomingStatus?: AvailabilityStatus;
  /** In seconds of corrected time (`TarvAdjustedDate`). */
  upcomingStatusTime?: number;
  textColor?: string;
  labelTestId?: string;
}

/** For example "Busy until 12:30". A time that is a day or more ahead is shown as a weekday. */
export const AvailabilityStatusLabel = (props: Props) => {
  const { status, upcomingStatus, upcomingStatusTime, textColor, labelTestId } = props;
  const locale = useSelector(selectAppLocale);
  if (!status) return null;
  const format =
    upcomingStatusTime && isMoreThanAFullDayFromNow(upcomingStatusTime) ? getLocalizedDayName : getFormattedTime;
  return (
    <View style={styles.label}>
      <Text
        type="BodySRegular"
        color={textColor}
        intlId={availabilityStatusToIntlName[status]}
        testID={labelTestId}
        style={styles.text}
      />
      {upcomingStatusTime !== undefined && upcomingStatus !== status && (
        <Text
          type="BodySRegular"
          color={textColor}
          intlId={$tk.components.providerStatusBar.timeToActiveTime}
          intlValues={{ time: format(upcomingStatusTime, locale) }}
          testID={getExtendedTestID(labelTestId, 'timeToActive')}
          style={styles.text}
        />
      )}
    </View>
  );
};

// If both texts don't fit into one line, the time wraps onto a second one.
const styles = StyleSheet.create({
  label: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  text: { flexShrink: 1 },
});
