import { memo, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { hideOrderCookingTimeFeedbackOverlayAction } from '@/rdx/order/actions';
import { selectOrderByIdWithExtendedProviderInfo } from '@/rdx/order/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useValueHasChanged } from '@/screens/generic/useValueHasChanged';
import { useModalRef } from '@/screens/modals/useModalRef';
import { NoOrder } from '@/screens/orderManagement/emptyStates/NoOrder';
import { OrderHelpLandscape } from '@/screens/orderManagement/help/OrderHelpLandscape';
import { OrderCard, type OrderCardProps } from '@/screens/orderManagement/orderCard/OrderCard';
import {
  OrderCookingTimeFeedbackOverlay,
  useDueFeedback,
} from '@/screens/orderManagement/orderCard/OrderCookingTimeFeedbackOverlay';
import { Rejection } from '@/screens/orderManagement/rejection/Rejection';
import { Colors } from '@/uikit/tokens/Colors';
import { useLayoutSize } from '@/uikit/useLayoutSize';

/** Help on an order: a panel over it in landscape, a screen of its own in portrait. */
export const useHelp = (orderId?: string) => {
  const dispatch = useDispatch();
  const isLandscape = useIsAppContentOrientationLandscape();
  const [isVisible, setIsVisible] = useState(false);

  const open = useCallback(() => {
    if (isLandscape) return setIsVisible(true);
    if (orderId) dispatch(openOrderScreen('OrderManagementOrderHelp', { orderId }));
  }, [dispatch, isLandscape, orderId]);
  const close = useCallback(() => setIsVisible(false), []);

  return { isVisible, open, close };
};

const ids = $tid.components.OrderCard.EmptyOrdersView;

interface OrderDetailsContentProps extends Omit<OrderCardProps, 'order'> {
  order?: OrderCardProps['order'];
  onFeedbackConfirm(): void;
}

/** The order, or the feedback on its cooking time until staff have confirmed that. */
const OrderDetailsContent = ({ order, onFeedbackConfirm, ...cardProps }: OrderDetailsContentProps) => {
  const feedback = useDueFeedback(order?.full_order_id);
  const isLandscape = useIsAppContentOrientationLandscape();

  if (order && !feedback) return <OrderCard order={order} {...cardProps} />;
  return (
    <View style={[styles.notice, isLandscape && styles.besideCookingTimes]}>
      {order && feedback ? (
        <OrderCookingTimeFeedbackOverlay order={order} {...feedback} onConfirm={onFeedbackConfirm} />
      ) : (
        <NoOrder intlId={$tk.screens.OrderManagement.notSelectedMessage} testID={ids.view} textTestID={ids.text} />
      )}
    </View>
  );
};

interface Props {
  /** Full order id. */
  orderId?: string;
  /** Shows the cooking times beside the order; in landscape only. */
  slideLeft?(): void;
  slideRight?(): void;
  isDelayPanelOpened: boolean;
}

/** One order with its panels and dialogs, which close when another order is selected. */
export const OrderDetails = memo(function OrderDetails({ orderId, slideRight, ...slideProps }: Props) {
  const dispatch = useDispatch();
  const isLandscape = useIsAppContentOrientationLandscape();
  const order = useSelectorWithArgs(selectOrderByIdWithExtendedProviderInfo, orderId);
  const reasonsRef = useModalRef();
  const help = useHelp(orderId);
  const [{ height = 0 }, measure] = useLayoutSize();

  const { close: closeHelp } = help;
  const reset = useCallback(() => {
    closeHelp();
    dispatch(hideOrderCookingTimeFeedbackOverlayAction());
    slideRight?.();
  }, [closeHelp, dispatch, slideRight]);

  const selection = useValueHasChanged(orderId);
  useEffect(() => {
    if (selection.hasChanged) reset();
  }, [selection, reset]);

  return (
    <View
      style={[styles.pane, isLandscape && order && styles.overHelp]}
      testID={$tid.components.OrderCard.detailsScreen}
    >
      <View style={styles.details} onLayout={measure}>
        <OrderDetailsContent
          order={order}
          slideRight={slideRight}
          {...slideProps}
          isBehindHelp={help.isVisible}
          openHelpScreen={help.open}
          openRejectOrderScreen={reasonsRef.open}
          onFeedbackConfirm={reset}
        />
      </View>
      {order && isLandscape && (
        <>
          <Rejection key={orderId} form="dialog" order={order} reasonsRef={reasonsRef} />
          <OrderHelpLandscape
            order={order}
            screenHeightToFill={height}
            isVisible={help.isVisible}
            onClose={help.close}
            onRejectOrder={reasonsRef.open}
          />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  pane: { flex: 1, height: '100%' },
  // The help panel is in the lower half, off screen.
  overHelp: { height: '200%' },
  details: { flex: 1, backgroundColor: Colors.layer.floor1 },
  notice: { flex: 1 },
  // The order card has the cooking times at its right, off screen. All other content leaves that space free.
  besideCookingTimes: { marginRight: COOKING_TIME_PANEL_WIDTH },
});
