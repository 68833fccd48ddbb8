import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { useSideInset } from '../useSideInset';
import { OrderCardPriceBreakdownData } from './OrderCardPriceBreakdownData';
import { OrderCardPriceData } from './OrderCardPriceData';

/** What the order is worth. */
export const OrderCardTotals = memo(function OrderCardTotals({ order }: { order: OrderInfo }) {
  const { total, total_price_breakdown, total_secondary_currency } = order;
  return (
    <View style={[styles.totals, useSideInset()]}>
      {total_price_breakdown ? (
        <OrderCardPriceBreakdownData orderTotal={total.text ?? ''} orderTotalPriceBreakdown={total_price_breakdown} />
      ) : (
        <OrderCardPriceData totalItemPrice={total} totalItemPriceSecondaryCurrency={total_secondary_currency} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ totals: { paddingTop: 24, paddingBottom: 16 } });
