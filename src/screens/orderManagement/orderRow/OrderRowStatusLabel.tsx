import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getFormattedTime } from '@/foundation/time/formatting';
import { getColorFromType } from '@/orderEngine/colors';
import type { OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { Settings } from '@/rdx/settings/slice';
import { Text } from '@/uikit/Text/Text';

interface Props {
  order: OrderInfo;
  darkMode?: boolean;
}

/** The kitchen is done with the order; on demand, since when. */
export const OrderRowStatusLabel = ({ order, darkMode = false }: Props) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const isTimeShown = useSelector(Settings.enableDisplayingPreparationCompletionTimestamp.select);
  const { status_label } = order.short;
  const finishedAt = order.timestamp_when_preparation_was_finished;
  const color = getColorFromType(status_label?.highlight?.color, darkMode);
  return (
    <View style={[styles.column, isLandscape && styles.landscape]}>
      <Text
        type="BodyMAccent"
        color={color}
        intlId={status_label?.intl_props?.intl_id}
        style={styles.label}
        testID={$tid.screens.OrderManagement.OrderListRowInfo.statusLabel}
      />
      {isTimeShown && finishedAt && (
        <Text type="BodyMAccent" color={color}>
          {getFormattedTime(finishedAt)}
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: 16 },
  landscape: { paddingTop: 24 },
  label: { minWidth: 60, textAlign: 'center' },
});
