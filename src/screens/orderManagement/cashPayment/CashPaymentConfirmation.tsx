import { useCallback, useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import {
  hidePaymentConfirmationDialogAction,
  selectIdOfOrderPendingPaymentConfirmation,
  selectPriceStrOfOrderPendingPaymentConfirmation,
} from '@/rdx/cash/slice';
import type { OrderCommandType } from '@/rdx/order/types';
import { useOrderCommand } from '../useOrderCommand';
import { PaymentConfirmationDialogFC } from './PaymentConfirmationDialogFC';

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

  useEffect(() => {
    // Left open, it would hide every later dialog.
    if (isGone) dispatch(hidePaymentConfirmationDialogAction());
  }, [isGone, dispatch]);

  const confirm = useCallback(
    () => runAction({ type: yes, payload: { order_id: orderId } }),
    [runAction, yes, orderId],
  );
  const reject = useCallback(() => runAction({ type: no, payload: { order_id: orderId } }), [runAction, no, orderId]);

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
