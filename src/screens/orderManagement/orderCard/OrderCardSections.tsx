import { StyleSheet, View } from 'react-native';
import { useIntl } from '@/foundation/translations/useIntl';
import type { OrderInfo } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { OrderCardBasket } from './basket/OrderCardBasket';
import { CardWithRoundEdges } from './CardWithRoundEdges';
import { OrderCardClientInfo } from './clientInfo/OrderCardClientInfo';
import { OrderCardHeader } from './header/OrderCardHeader';
import type { OrderCardProps } from './OrderCard';
import { OrderCardTotals } from './totals/OrderCardTotals';
import { useSideInset } from './useSideInset';

type Props = Pick<OrderCardProps, 'order' | 'openHelpScreen' | 'vatPrefix'>;

const Tip = ({ tip }: { tip: string }) => {
  const label = useIntl().formatMessage({ id: $tk.components.OrderCard.tips });
  return (
    <Text
      type="BodyLRegular"
      style={[styles.tip, useSideInset()]}
      testID={$tid.components.OrderCard.PriceBreakdown.tips}
    >
      {`${label}: ${tip}`}
    </Text>
  );
};

/** The cash that the restaurant's own driver has to bring back. */
const getCashLabel = ({ total, total_price_breakdown }: OrderInfo) =>
  total.highlight && { text: total_price_breakdown?.final_price ?? total.text, highlight: total.highlight };

/** What an order says: who, what and how much and, for the restaurant's own driver, where to. */
export const OrderCardSections = ({ order, openHelpScreen, vatPrefix }: Props) => {
  const { eater, waiter_tip } = order;
  const { address } = eater;
  return (
    <View>
      <CardWithRoundEdges hideTopBorders hideBottomBorders={!address} style={address && styles.apart}>
        <OrderCardHeader order={order} openHelpScreen={openHelpScreen} vatPrefix={vatPrefix} />
        <View style={useSideInset()}>
          <OrderCardBasket orderBasket={order.items[0]} orderId={order.order_id} totalDiscount={order.total_discount} />
        </View>
        <OrderCardTotals order={order} />
        {waiter_tip && <Tip tip={waiter_tip} />}
      </CardWithRoundEdges>
      {address && (
        <CardWithRoundEdges style={styles.apart}>
          <OrderCardClientInfo clientInfo={{ ...eater, address }} cashLabel={getCashLabel(order)} />
        </CardWithRoundEdges>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  apart: { marginBottom: 8 },
  tip: { textAlign: 'right', marginBottom: 16 },
});
