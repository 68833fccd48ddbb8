import { memo, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { FocusArea } from '@/platform/focusArea';
import { hideOrderCookingTimeFeedbackOverlayAction } from '@/rdx/order/actions';
import { selectOrderByIdWithExtendedProviderInfo } from '@/rdx/order/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useValueHasChanged } from '@/screens/generic/useValueHasChanged';
import { useModalRef } from '@/screens/modals/useModalRef';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { OrderHelpLandscape } from '../help/OrderHelpLandscape';
import { Rejection } from '../rejection/Rejection';
import { useOrderCommand } from '../useOrderCommand';
import { OrderDetailsContent } from './OrderDetailsContent';
import { useHelp } from './useHelp';

interface Props {
  /** Full order id. */
  orderId?: string;
  /** Shows the cooking times beside the order; in landscape only. */
  slideLeft?(): void;
  slideRight?(): void;
  isDelayPanelOpened: boolean;
}

/** One order with all that opens over it. Another order closes what was open over the last one. */
export const OrderDetails = memo(function OrderDetails({ orderId, slideRight, ...slideProps }: Props) {
  const dispatch = useDispatch();
  const isLandscape = useIsAppContentOrientationLandscape();
  const order = useSelectorWithArgs(selectOrderByIdWithExtendedProviderInfo, orderId);
  const { runAction, isInPendingState } = useOrderCommand(orderId);
  const reasonsRef = useModalRef();
  const help = useHelp(orderId);
  const vatPrefix = useIntlMessage(order?.eater.vat_code && $tk.components.OrderCard.vatCode);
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
      <FocusArea isOpen={!help.isVisible} style={styles.details}>
        <View style={styles.details} onLayout={measure}>
          <OrderDetailsContent
            order={order}
            slideRight={slideRight}
            {...slideProps}
            openHelpScreen={help.open}
            openRejectOrderScreen={reasonsRef.open}
            vatPrefix={vatPrefix}
            onFeedbackConfirm={reset}
          />
        </View>
      </FocusArea>
      {order && isLandscape && (
        <>
          <Rejection key={orderId} form="dialog" {...{ order, reasonsRef, runAction }} />
          <OrderHelpLandscape
            order={order}
            screenHeightToFill={height}
            isVisible={help.isVisible}
            onClose={help.close}
            onRejectOrder={order.can_be_rejected ? reasonsRef.open : undefined}
            isInPendingState={isInPendingState}
            vatPrefix={vatPrefix}
          />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  pane: { flex: 1, height: '100%' },
  // The help panel waits in the lower half, out of view.
  overHelp: { height: '200%' },
  details: { flex: 1, backgroundColor: Colors.layer.floor1 },
});
