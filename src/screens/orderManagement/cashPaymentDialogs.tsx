import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import {
  hidePaymentConfirmationDialogAction,
  selectIdOfOrderPendingPaymentConfirmation,
  selectPriceStrOfOrderPendingPaymentConfirmation,
} from '@/rdx/cash/slice';
import type { OrderCommandType } from '@/rdx/order/types';
import { PortalAwareMessageDialog } from '@/screens/modals/PortalAwareMessageDialog';
import { useOrderCommand } from '@/screens/orderManagement/useOrderCommand';
import { Colors } from '@/uikit/tokens/Colors';

const ids = $tid.components.PaymentConfirmation.dialog;

interface Props {
  /** The command that each answer runs. */
  yes: OrderCommandType;
  no: OrderCommandType;
}

/** Asks whether the cash for an order was received. The dialog stays open until staff answer or the order is removed. */
const CashPaymentDialog = ({ yes, no }: Props) => {
  const dispatch = useDispatch();
  const orderId = useSelector(selectIdOfOrderPendingPaymentConfirmation);
  const priceStr = useSelector(selectPriceStrOfOrderPendingPaymentConfirmation);
  const { isInPendingState, runAction } = useOrderCommand(orderId);
  const { fontScale } = useWindowDimensions();
  const isGone = priceStr === undefined;
  useEffect(() => {
    // Only one dialog shows at a time: a flag that stays set would hide all later ones.
    if (isGone) dispatch(hidePaymentConfirmationDialogAction());
  }, [isGone, dispatch]);
  if (isGone) return null;

  // One line of the dialog has room for 10 characters at a font size of 40, for 20 at 20, and so on.
  const largestSize = 400 / priceStr.length / fontScale;
  const answer = (type: OrderCommandType) => ({
    isIrreversible: true,
    disabled: isInPendingState,
    onPress: () => runAction({ type, payload: { order_id: orderId } }),
  });
  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ statusBarTranslucent: true }}
      titleIntlId={$tk.components.PaymentConfirmationDialog.title}
      titleFontType="BodySRegular"
      titleStyle={styles.title}
      message={priceStr}
      messageFontType="HeadingXL"
      messageStyle={[styles.price, { fontSize: Math.min(48, largestSize) }]}
      secondaryButton={{ ...answer(no), intlId: $tk.global.actions.no, testID: ids.rejectBtn }}
      primaryButton={{ ...answer(yes), intlId: $tk.global.actions.yes, testID: ids.confirmBtn }}
      testID={ids.modal}
    />
  );
};

/** Asks whether the courier paid in cash. */
export const RegularPaymentConfirmationDialog = () => (
  <CashPaymentDialog yes="DO_CONFIRM_COURIER_CASH" no="DO_REJECT_COURIER_CASH" />
);

/** Asks whether the client paid in cash at the counter. */
export const TakeawayPaymentConfirmationDialog = () => (
  <CashPaymentDialog yes="DO_CONFIRM_TAKEAWAY_CASH" no="DO_REJECT_TAKEAWAY_CASH" />
);

/** Asks whether the restaurant's own courier brought the cash. */
export const OwnDeliveryPaymentConfirmationDialog = () => (
  <CashPaymentDialog yes="DO_CONFIRM_OWN_DELIVERY_CASH" no="DO_REJECT_OWN_DELIVERY_CASH" />
);

const styles = StyleSheet.create({
  title: { color: Colors.content.tertiary },
  price: { lineHeight: 56 },
});
