/*
 * Turns a yes or no answer about a cash amount into an order command. The outer component reads
 * the order id and the price from the store and binds one command to each button, and the inner
 * one only draws the dialog. An answer does not hide the dialog here: the buttons are disabled
 * while the command is pending, and the dialog goes away once the store yields no price for it.
 * The missing price also triggers the effect that resets the dialog in the store.
 */
import { memo, useCallback, useEffect } from 'react';
import { StyleSheet } from 'react-native';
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

interface PaymentConfirmationDialogFCProps {
  /** As the platform wrote it. */
  priceStr: string;
  /** The answer is on its way. */
  waiting: boolean;
  onYesButtonPress(): void;
  onNoButtonPress(): void;
}

const ids = $tid.components.PaymentConfirmation.dialog;

/** Asks whether an amount was received. Only the answer closes it. */
const PaymentConfirmationDialogFC = memo(function PaymentConfirmationDialogFC(props: PaymentConfirmationDialogFCProps) {
  const { priceStr, waiting, onYesButtonPress, onNoButtonPress } = props;
  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ statusBarTranslucent: true }}
      titleIntlId={$tk.components.PaymentConfirmationDialog.title}
      titleFontType="BodySRegular"
      titleStyle={styles.title}
      message={priceStr}
      messageFontType="HeadingXL"
      messageStyle={styles.price}
      secondaryButton={{
        intlId: $tk.global.actions.no,
        disabled: waiting,
        onPress: onNoButtonPress,
        testID: ids.rejectBtn,
      }}
      primaryButton={{
        intlId: $tk.global.actions.yes,
        disabled: waiting,
        onPress: onYesButtonPress,
        testID: ids.confirmBtn,
      }}
      testID={ids.modal}
    />
  );
});

interface Props {
  /** What each answer does with the order. */
  yes: OrderCommandType;
  no: OrderCommandType;
}

/** Asks about the cash of the order that waits for it. When that order is gone, so is the question. */
export const CashPaymentConfirmation = ({ yes, no }: Props) => {
  const dispatch = useDispatch();
  const orderId = useSelector(selectIdOfOrderPendingPaymentConfirmation);
  const priceStr = useSelector(selectPriceStrOfOrderPendingPaymentConfirmation);
  const { isInPendingState, runAction } = useOrderCommand(orderId);
  const isGone = priceStr === undefined;

  // The dispatch sits in an effect because rendering must not change the store. It runs when the
  // price goes missing, and also on mount if there was none to begin with.
  useEffect(() => {
    // Left open, it would hide every later dialog.
    if (isGone) dispatch(hidePaymentConfirmationDialogAction());
  }, [isGone, dispatch]);

  // Stays the same function while the order and the command do, as long as runAction is stable
  // too, so the memoised dialog can skip renders.
  const confirm = useCallback(
    () => runAction({ type: yes, payload: { order_id: orderId } }),
    [runAction, yes, orderId],
  );
  const reject = useCallback(() => runAction({ type: no, payload: { order_id: orderId } }), [runAction, no, orderId]);

  // Stands below the hooks, since React needs the same hooks in the same order on each render. It
  // also narrows priceStr to a string.
  if (isGone) return null;
  return (
    <PaymentConfirmationDialogFC
      priceStr={priceStr}
      waiting={isInPendingState}
      onYesButtonPress={confirm}
      onNoButtonPress={reject}
    />
  );
};

const styles = StyleSheet.create({
  title: { color: Colors.content.tertiary },
  price: { fontSize: 48, lineHeight: 56 },
});
