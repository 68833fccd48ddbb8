/*
 * Draws one row of the group dialog: the provider's name above its current status, with a chevron
 * that hints at the next dialog. The row is memoised and gets its data from the list, whereas a
 * running change and the time until reactivation are read by provider id inside `Status`. Those
 * two can therefore update a row without new props.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { selectIsProviderAvailabilityInTransitionByProviderId } from '@/rdx/provider/selectors';
import type { ProviderInfoWithAvailabilityState } from '@/screens/availability/availabilityStatuses';
import { getProviderNameWithIconPrefix } from '@/screens/generic/getProviderNameWithIconPrefix';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { AvailabilityStatusLabel } from '../indicator/AvailabilityStatusLabel';
import { useTimeToActive } from '../indicator/useTimeToActive';
import { StatusDot } from '../StatusDot';

/**
 * The list computes its offsets from this height instead of measuring rows, and the row's style
 * uses it too. Index 7 starts at 7 × 63 = 441; a row of another height would make the list scroll
 * to the wrong place.
 */
export const ROW_HEIGHT = 63;

interface Props {
  providerInfo: ProviderInfoWithAvailabilityState;
  /**
   * Takes the id, so that the list can pass the same function to all rows and `memo` can skip
   * those whose data is unchanged.
   */
  onPress(providerId: number): void;
  shouldUnderline: boolean;
}

const Status = ({ providerInfo, testID }: Pick<Props, 'providerInfo'> & { testID: string }) => {
  const { id, availabilityState } = providerInfo;
  // Both hooks have to run before the early returns below, since React needs the same hooks in
  // each render.
  const isChanging = useSelectorWithArgs(selectIsProviderAvailabilityInTransitionByProviderId, id);
  const timeToActive = useTimeToActive(id);
  // Comes before the check of the state, so a running change shows the spinner even if a status is
  // known.
  if (isChanging) return <Spinner size={17} color={Colors.content.tertiary} />;
  // Without a known state the line stays blank; the styles still reserve its height.
  if (!availabilityState) return null;
  return (
    <>
      <StatusDot status={availabilityState} size={12} />
      <AvailabilityStatusLabel
        status={availabilityState}
        upcomingStatus="active"
        upcomingStatusTime={timeToActive}
        textColor={Colors.content.secondary}
        labelTestId={testID}
      />
    </>
  );
};

/** One provider of a group account with its status. */
export const MultiProviderSetStatusModalListItem = memo(function MultiProviderSetStatusModalListItem(props: Props) {
  const { providerInfo, onPress, shouldUnderline } = props;
  // Built from the provider's id, not its position, so it still points to the same provider after
  // the list is sorted anew. The title and the status label extend it.
  const testID = getIndexTestID($tid.components.DarkKitchen.AvailabilityStatus.dialog.provider, providerInfo.id);
  return (
    <touchables.dimming
      role="button"
      onPress={() => onPress(providerInfo.id)}
      style={[styles.row, shouldUnderline && styles.underlined]}
      testID={testID}
    >
      <View style={styles.texts}>
        <Text type="BodyLRegular" numberOfLines={1} testID={getExtendedTestID(testID, 'title')}>
          {getProviderNameWithIconPrefix(providerInfo)}
        </Text>
        <View style={styles.status}>
          <Status providerInfo={providerInfo} testID={getExtendedTestID(testID, 'statusLabel')} />
        </View>
      </View>
      <Icon name="chevron-right" size={24} color={Colors.content.tertiary} />
    </touchables.dimming>
  );
});

/**
 * The fixed heights keep a row the same size whether it shows a spinner, a label or nothing. The
 * underline is drawn within the row's height and adds nothing to it.
 */
const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  underlined: { borderBottomWidth: 1, borderBottomColor: Colors.border.separator },
  texts: { flex: 1 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 20 },
});
