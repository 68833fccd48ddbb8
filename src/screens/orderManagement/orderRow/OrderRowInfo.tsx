import { StyleSheet, View } from 'react-native';
import { Symbols } from '@/foundation/texts/Symbols';
import { useIntl } from '@/foundation/translations/useIntl';
import { getColorFromType } from '@/orderEngine/colors';
import { getTableFromTableInfo, hasOrderCourierInfo } from '@/orderEngine/orderParts';
import { guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';
import { Icon } from '@/uikit/Icon/Icon';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { ErrorSign } from './ErrorSign';
import type { RowColors } from './getRowColors';
import type { OrderRowProps } from './OrderRow';
import { OrderRowCourier } from './OrderRowCourier';
import { toTextProps } from './toTextProps';

/** Why the order failed. */
const OrderRowFailReason = ({ reason }: { reason: NonNullable<OrderInfo['fail_reason']> }) => (
  <Text
    type="BodyMAccent"
    color={reason.highlight?.color}
    {...toTextProps(reason)}
    testID={$tid.screens.OrderManagement.OrderListRowInfo.failedReason}
  />
);

interface LineProps {
  order: OrderInfo;
  colors: RowColors;
}

interface Props extends OrderRowProps, LineProps {
  /** Only set on group accounts. */
  kitchen?: string;
}

const ids = $tid.screens.OrderManagement.OrderListRowInfo;
const { kitchenName } = $tid.components.DarkKitchen.OrderManagement.OrderListRowInfo;

/** The client, or the table in the restaurant. */
const TitleLine = ({ order, colors }: LineProps) => {
  const intl = useIntl();
  const table = order.dine_in_table_info && getTableFromTableInfo(order.dine_in_table_info, intl);
  const isDineIn = guardIsDineInOrder(order);
  const title = isDineIn ? table : order.eater.partial_name.text || Symbols.empty;
  return (
    <View style={styles.line}>
      {order.scheduled_order && (
        <Icon name="clock-filled" size={24} color={colors.scheduled} style={styles.clock} testID={ids.schedule.icon} />
      )}
      {(!isDineIn || title) && (
        <Text
          type="BodyLAccent"
          color={colors.title}
          ellipsizeMode="tail"
          style={styles.shrinking}
          testID={isDineIn ? ids.dineInTableName : ids.eaterName}
        >
          {title}
        </Text>
      )}
    </View>
  );
};

const DeliveryLine = ({ order, colors, isSelected }: LineProps & { isSelected: boolean }) => {
  if (order.fail_reason) return <OrderRowFailReason reason={order.fail_reason} />;
  if (!hasOrderCourierInfo(order)) return null;
  const { darkMode } = colors;
  const { partial_name, eta_highlight, eta_highlight_on_focus } = order.short.delivery_info;
  const nameColor = (isSelected ? partial_name.highlight_on_focus : partial_name.highlight)?.color;
  const etaColor = isSelected ? eta_highlight_on_focus : eta_highlight;
  return (
    <OrderRowCourier
      order={order}
      textColor={getColorFromType(nameColor, darkMode) ?? colors.subtext}
      textAccentColor={getColorFromType(etaColor, darkMode) ?? colors.subtextAccent}
      darkMode={darkMode}
    />
  );
};

/** The texts of a row: the client or table, the total, and the courier. */
export const OrderRowInfo = ({ order, selected, isLoading, isError, colors, kitchen }: Props) => (
  <View style={styles.column}>
    {kitchen && (
      <Text type="BodySRegular" color={colors.subtextAccent} ellipsizeMode="tail" testID={kitchenName}>
        {kitchen}
      </Text>
    )}
    <TitleLine order={order} colors={colors} />
    <View style={styles.line}>
      <Text type="BodySRegular" color={colors.subtext} style={styles.shrinking} testID={ids.orderInfo}>
        {`${order.total.text}  #${order.order_reference_id}`}
      </Text>
      {isLoading && <Spinner size={17} color={colors.spinner} style={styles.sign} />}
      {isError && <ErrorSign width={18} height={17} style={styles.sign} />}
    </View>
    <DeliveryLine order={order} colors={colors} isSelected={selected} />
  </View>
);

const styles = StyleSheet.create({
  column: { flexShrink: 1, maxWidth: '80%' },
  line: { flexDirection: 'row', alignItems: 'center' },
  shrinking: { flexShrink: 1 },
  clock: { marginRight: 5 },
  sign: { marginLeft: 9 },
});
