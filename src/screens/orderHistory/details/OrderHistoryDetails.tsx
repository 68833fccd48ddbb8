/*
 * Looks up a past order in the store and shows it as a scrolling column of cards.
 * OrderHistoryDetails finds the order and takes the provider id from the route, and
 * LoadedOrderDetails lays out the cards for an order that is known to exist. Ratings flow the
 * other way: a thumb pressed in OrderFacts calls rate, which dispatches a request at once if
 * positive, or opens the dialog whose answers are then dispatched.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { memo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { guardArrayIsNotEmpty } from '@/foundation/collections/guards';
import { useIntl } from '@/foundation/translations/useIntl';
import { checkIfProviderHaveToTakeCash, getTotalDiscount, getTotalPriceBreakdown } from '@/orderEngine/prices';
import { rateOrderCourierAsyncAction } from '@/rdx/orderHistory/actions';
import { selectOrderFromHistoryById } from '@/rdx/orderHistory/selectors';
import type { CourierRatingRequest, HistoricOrder } from '@/rdx/orderHistory/types';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { DineInPayIcon } from '@/screens/orderHistory/labels/DineInPayIcon';
import { PriceLabel } from '@/screens/orderHistory/labels/PriceLabel';
import {
  getCashOfOwnDelivery,
  getClientOfOwnDelivery,
  isUnpaidDineInOrder,
} from '@/screens/orderHistory/labels/pastOrders';
import type { OrderHistoryParamList } from '@/screens/orderHistory/layouts/OrderHistoryParamList';
import { OrderCardBasket } from '@/screens/orderManagement/orderCard/basket/OrderCardBasket';
import { CardWithRoundEdges } from '@/screens/orderManagement/orderCard/CardWithRoundEdges';
import { OrderCardClientInfo } from '@/screens/orderManagement/orderCard/clientInfo/OrderCardClientInfo';
import { OrderCardPriceBreakdownData } from '@/screens/orderManagement/orderCard/totals/OrderCardPriceBreakdownData';
import { useNavigateToPastOrderCustomerSupport } from '@/screens/support/navigateToSupport';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CourierNegativeFeedbackModal } from './CourierNegativeFeedbackModal';
import { OrderFacts } from './OrderFacts';
import { OrderHistoryDeductionsSection } from './OrderHistoryDeductionsSection';
import { OrderHistoryDetailsRating } from './OrderHistoryDetailsRating';

interface Props {
  /** Undefined while no order is selected. */
  orderId: number | undefined;
  testID?: string;
}

/**
 * The provider id comes from the route, so it travels beside the order to the two places that pass
 * it on: the rating request and the call for support.
 */
interface OrderProps {
  order: HistoricOrder;
  providerId: number;
}

const ids = $tid.screens.OrderHistory.details;

/** Rates the courier of an order. A negative rating first asks for the reasons in a dialog. */
const useCourierRating = ({ order, providerId }: OrderProps) => {
  const dispatch = useDispatch();
  // True from the press on the negative thumb until the dialog closes. While false the dialog
  // isn't mounted, so each time it opens without ticks or text.
  const [isAsking, setIsAsking] = useState(false);
  const { order_id, courier } = order;
  const send = (rating: CourierRatingRequest['rating']) => {
    // A rating has to refer to a courier. The check also narrows the id to a value that the
    // request accepts.
    if (courier.courier_id === null) return;
    const request = { order_id, provider_id: providerId, courier_id: courier.courier_id, rating };
    // Nothing is marked as rated here. The thumb is highlighted once the order in the store
    // carries the rating in courier.provider_rating.
    dispatch(rateOrderCourierAsyncAction.request(request));
  };
  // An empty text is sent as null, whereas the reasons stay an array: submitting an untouched
  // dialog sends reasons [] and description null. The dialog calls onSubmit and then onClose, so
  // closing it in another way sends nothing.
  const dialog = isAsking && (
    <CourierNegativeFeedbackModal
      isVisible
      onClose={() => setIsAsking(false)}
      onSubmit={(reasons, text) => send({ type: 'negative', reasons, description: text || null })}
    />
  );
  // The caller has to render the dialog as well as use rate, or a negative rating would set the
  // flag and never be sent.
  return {
    dialog,
    // A negative rating isn't sent yet, so backing out of the dialog leaves the earlier rating as
    // it was.
    rate: (type: 'positive' | 'negative') => (type === 'positive' ? send({ type }) : setIsAsking(true)),
  };
};

/**
 * A breakdown takes the place of the single total. The marks for cash and unpaid dine-in orders
 * are passed only to the single total. The tip is a separate line under either of them and isn't
 * added to the total here.
 */
const Prices = ({ order }: { order: HistoricOrder }) => {
  const intl = useIntl();
  const { total_price_breakdown: breakdown, waiter_tip } = order;
  const total = order.total_item_price.price_str;
  const { view, priceLabel, tipsLabel } = ids.basket.priceContainer;
  return (
    <View style={styles.prices} testID={view}>
      {breakdown ? (
        <OrderCardPriceBreakdownData orderTotal={total} orderTotalPriceBreakdown={getTotalPriceBreakdown(breakdown)} />
      ) : (
        <PriceLabel
          text={intl.formatMessage(
            { id: $tk.screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel },
            { value: total },
          )}
          isCashOrder={checkIfProviderHaveToTakeCash(order)}
          isUnpaidDineInOrder={isUnpaidDineInOrder(order)}
          textType="BodyLAccent"
          testID={priceLabel}
        />
      )}
      {waiter_tip && (
        <PriceLabel
          text={`${intl.formatMessage({ id: $tk.components.OrderCard.tips })}: ${waiter_tip.price_str}`}
          textType="BodyLRegular"
          testID={tipsLabel}
        />
      )}
    </View>
  );
};

/**
 * Shows the first basket of the order. If the list is empty, the heading and the prices remain.
 */
const Basket = ({ order }: { order: HistoricOrder }) => (
  <CardWithRoundEdges
    hideBottomBorders={!order.eater.own_delivery_info}
    style={styles.basket}
    testID={getExtendedTestID(ids.section, 'secondSection')}
  >
    <Text
      type="HeadingXS"
      intlId={$tk.screens.OrderHistory.orderDetails}
      style={styles.heading}
      testID={ids.basket.title}
    />
    {order.baskets[0] && (
      <OrderCardBasket
        orderBasket={order.baskets[0]}
        orderId={order.order_id}
        hideTopBorder
        totalDiscount={getTotalDiscount(order.total_item_price)}
      />
    )}
    <Prices order={order} />
  </CardWithRoundEdges>
);

/** Only shown for orders that the restaurant's own driver delivered. */
const Client = ({ order }: { order: HistoricOrder }) => {
  // The helper decides whether there is a client to show; without one the card is left out.
  const clientInfo = getClientOfOwnDelivery(order);
  if (!clientInfo) return null;
  return (
    <CardWithRoundEdges style={styles.client}>
      <OrderCardClientInfo
        clientInfo={clientInfo}
        cashLabel={getCashOfOwnDelivery(order)}
        containerStyle={styles.clientInfo}
      />
    </CardWithRoundEdges>
  );
};

const Footer = ({ order, providerId }: OrderProps) => {
  // Hooks can't be called from a press handler, so this fetches the function during rendering and
  // the button calls it later.
  const openSupport = useNavigateToPastOrderCustomerSupport();
  // Without own delivery info the basket hides its bottom borders and the footer its top ones, so
  // that the two look like one card. With it, the footer keeps its borders and stands apart.
  const hasClientCard = order.eater.own_delivery_info !== undefined;
  return (
    <CardWithRoundEdges
      hideTopBorders={!hasClientCard}
      hideBottomBorders
      style={[styles.footer, hasClientCard && styles.apart]}
    >
      {isUnpaidDineInOrder(order) && (
        <View style={styles.notice}>
          <DineInPayIcon testID={getExtendedTestID(ids.footerNotice, 'icon')} />
          <Text type="BodyMRegular" intlId={$tk.screens.DineIn.payLabel} testID={ids.footerNotice} />
        </View>
      )}
      <Button
        type="Ghost"
        animationType="opacity"
        intlId={$tk.global.actions.getHelp}
        contentStyle={{ backgroundColor: Colors.bg.neutralSecondary }}
        onPress={() => openSupport(providerId, order.order_id)}
        testID={ids.helpBtn}
      />
    </CardWithRoundEdges>
  );
};

/**
 * memo compares the order, provider id and test ID by identity, so new route params with the same
 * provider don't redraw the cards. A changed order must therefore arrive as a new object; one
 * altered in place would go unnoticed.
 */
const LoadedOrderDetails = memo(function LoadedOrderDetails({
  testID,
  ...orderProps
}: OrderProps & Pick<Props, 'testID'>) {
  const { order } = orderProps;
  // This state lives below the key that OrderHistoryDetails sets, so switching to another order
  // also discards an open dialog and its answers.
  const { dialog, rate } = useCourierRating(orderProps);
  return (
    <ScrollView style={styles.details} testID={getIndexTestID(testID, order.order_id)}>
      {dialog}
      <OrderFacts order={order} onRateCourier={rate} />
      {order.refunds_details && guardArrayIsNotEmpty(order.refunds_details) && (
        <OrderHistoryDeductionsSection refundsDetails={order.refunds_details} />
      )}
      <OrderHistoryDetailsRating {...order.rating} />
      <Basket order={order} />
      <Client order={order} />
      <Footer {...orderProps} />
    </ScrollView>
  );
});

/** One past order in full. Renders nothing for an order that the list hasn't loaded. */
export const OrderHistoryDetails = ({ orderId, testID }: Props) => {
  // The component can stand on either of these screens and reads the provider id from the one it
  // is in. It needs a screen around it, since useRoute throws without a route.
  const { params } = useRoute<RouteProp<OrderHistoryParamList, 'OrderHistoryOrderList' | 'OrderHistoryOrderDetails'>>();
  const order = useSelectorWithArgs(selectOrderFromHistoryById, orderId);
  // Comes after the hooks, because React needs the same hooks to run on each render, with or
  // without an order.
  if (!order) return null;
  // With its own key, each order starts at its top.
  return <LoadedOrderDetails key={order.order_id} order={order} providerId={params.providerId} testID={testID} />;
};

/**
 * The prices end with a padding of 16. A footer joined to them adds none at its top, while one
 * that stands apart brings its own 16, so the content is spaced alike in both cases.
 */
const styles = StyleSheet.create({
  details: { flex: 1, backgroundColor: Colors.layer.floor0Grouped },
  basket: { paddingHorizontal: 24, paddingTop: 16 },
  heading: { marginBottom: 16 },
  client: { marginTop: 8 },
  clientInfo: { paddingHorizontal: 24 },
  footer: { paddingHorizontal: 24, paddingBottom: 24 },
  apart: { marginTop: 8, paddingTop: 16 },
  notice: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 4, marginBottom: 24 },
  prices: { alignItems: 'flex-end', rowGap: 16, paddingTop: 24, paddingBottom: 16 },
});
