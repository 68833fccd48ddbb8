import { useMemo } from 'react';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { getUniqueOrderItems } from '@/services/orderEngine/orderParts';
import { generateRejectReasonData } from '../orderDetails/generateRejectReasonData';
import { useOrderItemsSelection } from '../orderDetails/useOrderItemsSelection';
import { RejectOrderBottomSheet } from '../rejection/RejectOrderBottomSheet';
import { RejectOrderItemsBottomSheet } from '../rejection/RejectOrderItemsBottomSheet';

interface Props {
  order: OrderInfo;
  runAction(command: OrderCommand): void;
  /** Opens the first step. */
  reasonsSheet: ModalRef;
}

/** A rejection leads back to the list, and the order leaves it. */
const makeRejection = (order_id: string, reason: ProviderRejectReason, soldOut: ReadonlySet<number>): OrderCommand => ({
  type: 'DO_REJECT',
  payload: { order_id, reason, reason_data: generateRejectReasonData(reason, soldOut) },
  on_success_command_portrait_mode: {
    type: 'NAVIGATE_TO_LIST',
    payload: {},
    on_success_command_portrait_mode: { type: 'DO_DISMISS', payload: { order_id } },
  },
});

/** The rejection of an order in portrait: first the reason, then perhaps the dishes that are sold out. */
export const RejectionSheets = ({ order, runAction, reasonsSheet }: Props) => {
  const itemsSheet = useModalRef();
  const { selection, select } = useOrderItemsSelection();
  const orderItems = useMemo(() => getUniqueOrderItems(order), [order]);

  const openItems = () => {
    itemsSheet.open();
    reasonsSheet.close();
  };
  const reject = (orderId: string, reason: ProviderRejectReason) => {
    itemsSheet.close();
    reasonsSheet.close();
    runAction(makeRejection(orderId, reason, selection));
  };
  return (
    <>
      <RejectOrderBottomSheet
        order={order}
        modalRef={reasonsSheet}
        rejectOrder={reject}
        openOrderItemsBottomSheet={openItems}
      />
      <RejectOrderItemsBottomSheet
        order={order}
        modalRef={itemsSheet}
        prevModal={reasonsSheet}
        rejectOrder={(orderId) => reject(orderId, 'items_out_of_stock')}
        isRejectOrderButtonVisible={selection.size > 0}
        orderItems={orderItems}
        orderItemsSelection={selection}
        onOrderItemSelected={select}
      />
    </>
  );
};
