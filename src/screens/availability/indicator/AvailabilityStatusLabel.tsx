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
  /** Seconds of the app's clock. */
  upcomingStatusTime?: number;
  textColor?: string;
  labelTestId?: string;
}

/** Such as "Busy until 12:30"; the weekday takes the place of a time that is a day ahead or more. */
export const AvailabilityStatusLabel = (props: Props) => {
  const { status, upcomingStatus, upcomingStatusTime, textColor, labelTestId } = props;
  const locale = useSelector(selectAppLocale);
  if (!status) return null;
  const write =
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
          intlValues={{ time: write(upcomingStatusTime, locale) }}
          testID={getExtendedTestID(labelTestId, 'timeToActive')}
          style={styles.text}
        />
      )}
    </View>
  );
};

// Where a language needs more room than a phone has, the time stands in a line of its own.
const styles = StyleSheet.create({
  label: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  text: { flexShrink: 1 },
});
