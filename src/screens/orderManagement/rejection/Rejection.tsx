import { useMemo } from 'react';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import { getUniqueOrderItems } from '@/orderEngine/orderParts';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { makeRejection } from './makeRejection';
import { RejectionReasons } from './RejectionReasons';
import { type RejectionForm, RejectionStep } from './RejectionStep';
import { SoldOutItems } from './SoldOutItems';
import { useOrderItemsSelection } from './useOrderItemsSelection';
import { useRejectionReason } from './useRejectionReason';

interface Props {
  order: OrderInfo;
  form: RejectionForm;
  /** Opens the first question. */
  reasonsRef: ModalRef;
  runAction(command: OrderCommand): void;
}

const { RejectOrder, OutOfStockItems } = $tid.components;

/** Asks why an order is rejected and then, perhaps, which of its dishes are sold out. */
export const Rejection = ({ order, form, reasonsRef, runAction }: Props) => {
  const itemsRef = useModalRef();
  const { selection, select } = useOrderItemsSelection();
  const items = useMemo(() => getUniqueOrderItems(order), [order]);
  const openItems = () => {
    itemsRef.open();
    reasonsRef.close();
  };
  const { chosen, reason, choose, reset } = useRejectionReason(openItems);
  const reject = (because: ProviderRejectReason) => {
    itemsRef.close();
    reasonsRef.close();
    runAction(makeRejection(order.full_order_id, because, selection));
  };
  const reasonIds = RejectOrder[form];
  const itemIds = OutOfStockItems[form];
  return (
    <>
      <RejectionStep
        ref={reasonsRef.ref}
        form={form}
        onOpen={reset}
        titleIntlId={$tk.screens.Reject.title}
        canReject={reason !== undefined}
        onReject={() => reason && reject(reason)}
        ids={reasonIds}
      >
        <RejectionReasons chosen={chosen} onChoose={choose} promptTestID={reasonIds.cancelReasonTitle} />
      </RejectionStep>
      {(items || form === 'bottomSheet') && (
        <RejectionStep
          ref={itemsRef.ref}
          form={form}
          prevModal={reasonsRef}
          titleIntlId={$tk.screens.CancelOrder.outOfStockModalTitle}
          canReject={selection.size > 0}
          onReject={() => reject('items_out_of_stock')}
          ids={itemIds}
        >
          <SoldOutItems {...{ items, selection }} onSelect={select} promptTestID={itemIds.outOfStockDescription} />
        </RejectionStep>
      )}
    </>
  );
};
