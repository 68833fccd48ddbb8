/*
 * Shows the total of an order, as a breakdown if it has one and otherwise as a single label,
 * followed by the waiter's tip. Amounts are turned into text here, and flags tell PriceLabel which
 * prefix to put before them.
 */
import { StyleSheet, View } from 'react-native';
import { checkIfProviderHaveToTakeCash, getTotalPriceBreakdown } from '@/orderEngine/prices';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { getPriceAsString } from '@/screens/orderManagement/orderCard/basket/getPriceAsString';
import { OrderCardPriceBreakdownData } from '@/screens/orderManagement/orderCard/totals/OrderCardPriceBreakdownData';
import { PriceLabel } from '../labels/PriceLabel';
import { isUnpaidDineInOrder } from '../labels/pastOrders';

const ids = $tid.screens.OrderHistory.details.basket.priceContainer;

/** What the basket came to, and the tip. */
export const OrderPrices = ({ order }: { order: HistoricOrder }) => {
  // The two are independent of each other: a tip is shown with either form of the total and isn't
  // added to it here.
  const { total_price_breakdown: breakdown, waiter_tip } = order;
  // Shared by both branches, so that the total reads the same with and without a breakdown.
  const total = getPriceAsString(order.total_item_price, { showCurrency: true });
  return (
    <View style={styles.prices} testID={ids.view}>
      {breakdown ? (
        <OrderCardPriceBreakdownData orderTotal={total} orderTotalPriceBreakdown={getTotalPriceBreakdown(breakdown)} />
      ) : (
        <PriceLabel
          price={total}
          needTotalPrefix
          isCashOrder={checkIfProviderHaveToTakeCash(order)}
          isUnpaidDineInOrder={isUnpaidDineInOrder(order)}
          textType="BodyLAccent"
          testID={ids.priceLabel}
        />
      )}
      {waiter_tip && (
        <PriceLabel
          price={getPriceAsString(waiter_tip, { showCurrency: true })}
          needTipsPrefix
          textType="BodyLRegular"
          testID={ids.tipsLabel}
        />
      )}
    </View>
  );
};

/**
 * The row gap applies only between children, so an order without a tip gets no extra space below
 * its total.
 */
const styles = StyleSheet.create({ prices: { alignItems: 'flex-end', rowGap: 16, paddingTop: 24, paddingBottom: 16 } });
