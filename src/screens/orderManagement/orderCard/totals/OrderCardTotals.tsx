import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { useSideInset } from '@/screens/orderManagement/orderCard/useSideInset';
import { TextWithHighlight } from '@/screens/orderManagement/orderRow/TextWithHighlight';
import { Text } from '@/uikit/Text/Text';
import { OrderCardPriceBreakdownData } from './OrderCardPriceBreakdownData';

/** The total without a breakdown. It is highlighted when the restaurant has to collect the money. */
const BareTotal = ({ total, total_secondary_currency }: OrderInfo) => (
  <View style={styles.column}>
    <TextWithHighlight
      highlight={total.highlight}
      containerHighlightedStyle={styles.onBackground}
      iconSize={23}
      iconStyle={styles.icon}
    >
      <Text
        type="BodyLAccent"
        intlId={$tk.screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel}
        intlValues={{ value: total.text }}
        testID={$tid.components.OrderCard.priceLabel}
      />
    </TextWithHighlight>
    {total_secondary_currency && <Text type="BodyMRegular">{total_secondary_currency}</Text>}
  </View>
);

export const OrderCardTotals = memo(function OrderCardTotals({ order }: { order: OrderInfo }) {
  const { total, total_price_breakdown } = order;
  return (
    <View style={[styles.totals, useSideInset()]}>
      {total_price_breakdown ? (
        <OrderCardPriceBreakdownData orderTotal={total.text ?? ''} orderTotalPriceBreakdown={total_price_breakdown} />
      ) : (
        <BareTotal {...order} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  totals: { paddingTop: 24, paddingBottom: 16 },
  column: { alignItems: 'flex-end' },
  onBackground: { minHeight: 32, paddingHorizontal: 6 },
  icon: { marginRight: 6 },
});
