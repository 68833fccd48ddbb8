import { memo, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useIntl } from '@/foundation/translations/useIntl';
import { checkOrderHasEaterWithAddress } from '@/orderEngine/orderParts';
import { FocusArea } from '@/platform/focusArea';
import { useIsNew } from '@/platform/touchables/blindTaps';
import { selectTotalPreparationDurationSeconds } from '@/rdx/order/selectors';
import { getAmountToPay, guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CookingTimePanel } from '@/screens/orderManagement/cookingTime/CookingTimePanel';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { OrderCardBasket } from './basket/OrderCardBasket';
import { CardWithRoundEdges } from './CardWithRoundEdges';
import { OrderCardClientInfo } from './clientInfo/OrderCardClientInfo';
import { OrderCardFooter } from './footer/OrderCardFooter';
import { OrderCardHeader } from './header/OrderCardHeader';
import { OrderCardPortraitNav } from './OrderCardPortraitNav';
import { OrderCardTotals } from './totals/OrderCardTotals';
import { useSideInset } from './useSideInset';

export interface OrderCardProps {
  /** Includes the provider's current name and icon. */
  order: OrderInfo;
  /** Shows the cooking times beside the card; in landscape only. */
  slideLeft?(): void;
  slideRight?(): void;
  /** The cooking times show beside the card. */
  isDelayPanelOpened: boolean;
  /** The help panel covers the card, but not the cooking times; landscape only. */
  isBehindHelp?: boolean;
  openHelpScreen(): void;
  openRejectOrderScreen(): void;
}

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
const getCashLabel = (order: OrderInfo) =>
  order.total.highlight && { text: getAmountToPay(order), highlight: order.total.highlight };

/** The client, the items and the totals and, for the restaurant's own driver, the address. */
const OrderCardSections = ({ order, openHelpScreen }: Pick<OrderCardProps, 'order' | 'openHelpScreen'>) => {
  const { eater, waiter_tip } = order;
  const { address } = eater;
  return (
    <View>
      <CardWithRoundEdges hideTopBorders hideBottomBorders={!address} style={address && styles.apart}>
        <OrderCardHeader order={order} openHelpScreen={openHelpScreen} />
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

/** The cooking times, to the right of the card. They are off screen until the layout slides. */
const LandscapeCookingTimes = ({ order, isDelayPanelOpened, slideRight }: OrderCardProps) => {
  const total = useSelectorWithArgs(selectTotalPreparationDurationSeconds, order.full_order_id);
  const payload = order.commands.find(({ type }) => type === 'OPEN_DELAY')?.payload;
  return (
    <FocusArea isOpen={isDelayPanelOpened} takesFocus onCancel={slideRight} style={styles.panel}>
      {payload && (
        <CookingTimePanel
          orderId={order.full_order_id}
          slideRight={slideRight}
          totalPreparationTimeInSeconds={total}
          recommendedCookingDurations={payload.recommended_cooking_durations}
          discouragedCookingDurations={payload.discouraged_cooking_durations}
        />
      )}
    </FocusArea>
  );
};

/** Closes the cooking times when the order no longer offers them, e.g. because it was accepted elsewhere. */
const useCloseCookingTimes = ({ order, isDelayPanelOpened, slideRight }: OrderCardProps) => {
  const isOutdated = isDelayPanelOpened && !order.delay_panel.show_delay_panel;
  useEffect(() => {
    if (isOutdated) slideRight?.();
  }, [isOutdated, slideRight]);
};

/**
 * The button for the order's next step, which is the last one, changes by itself, e.g. from "Accept" to "Ready For Pickup". Staff
 * who tap on must not report the order ready. The card notices the change, because the buttons are mounted again when the footer
 * becomes fixed.
 */
const useIsNextStepNew = ({ commands }: OrderInfo) => useIsNew(commands.at(-1)?.type);

/** A new order has its buttons at the end, so that staff read all of it before they accept. Later the footer is fixed. */
const ScrollingCard = (props: OrderCardProps) => {
  const { order } = props;
  const hasAddress = checkOrderHasEaterWithAddress(order);
  const isFooterFixed = order.details.is_footer_fixed;
  const [footerSize, measureFooter] = useLayoutSize();
  const isNextStepNew = useIsNextStepNew(order);
  const footer = (
    <CardWithRoundEdges
      hideTopBorders={!hasAddress}
      hideBottomBorders
      style={isFooterFixed && styles.fixedFooter}
      onLayout={isFooterFixed ? measureFooter : undefined}
    >
      <OrderCardFooter {...props} isNextStepNew={isNextStepNew} />
    </CardWithRoundEdges>
  );
  return (
    <FocusArea isOpen={!props.isBehindHelp} style={[styles.column, hasAddress && styles.withBands]}>
      <ScrollView
        contentContainerStyle={[styles.content, isFooterFixed && { paddingBottom: footerSize.height }]}
        testID={$tid.components.OrderCard.scrollView}
      >
        <OrderCardSections {...props} />
        {!isFooterFixed && footer}
      </ScrollView>
      {isFooterFixed && footer}
    </FocusArea>
  );
};

/** One order in full, with the buttons for its commands. */
export const OrderCard = memo(function OrderCard(props: OrderCardProps) {
  const { order } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  useCloseCookingTimes(props);
  return (
    <View style={styles.card}>
      {!isLandscape && <OrderCardPortraitNav order={order} shouldHideETA={guardIsDineInOrder(order)} />}
      <View style={styles.row}>
        {/* The key resets the scroll position when another order is selected. */}
        <ScrollingCard key={order.full_order_id} {...props} />
        {isLandscape && <LandscapeCookingTimes {...props} />}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { flex: 1 },
  row: { flex: 1, flexDirection: 'row' },
  column: { flex: 1, backgroundColor: Colors.layer.floor1 },
  withBands: { backgroundColor: Colors.bg.neutralSecondary },
  content: { flexGrow: 1, justifyContent: 'space-between' },
  fixedFooter: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    // Slightly transparent: the content below shows that there is more, but the footer stays readable.
    backgroundColor: 'rgba(255, 255, 255, 0.97)',
  },
  panel: { width: COOKING_TIME_PANEL_WIDTH },
  apart: { marginBottom: 8 },
  tip: { textAlign: 'right', marginBottom: 16 },
});
