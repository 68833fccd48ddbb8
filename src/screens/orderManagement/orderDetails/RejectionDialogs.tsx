import { useCallback, useMemo } from 'react';
import type { OrderInfo } from '@/rdx/order/types';
import { getUniqueOrderItems } from '@/services/orderEngine/orderParts';
import { RejectOrderItemsModal } from '../rejection/RejectOrderItemsModal';
import { RejectOrderModal } from '../rejection/RejectOrderModal';
import type { useRejection } from './useRejection';

interface Props {
  order: OrderInfo;
  rejection: ReturnType<typeof useRejection>;
}

/** The two steps of a rejection. Closing the second leads back to the first. */
export const RejectionDialogs = ({ order, rejection }: Props) => {
  const { step, openReasons, openItems, close, reject, selection, select } = rejection;
  const orderItems = useMemo(() => getUniqueOrderItems(order), [order]);
  const rejectSoldOut = useCallback((orderId: string) => reject(orderId, 'items_out_of_stock'), [reject]);
  return (
    <>
      <RejectOrderModal
        order={order}
        visible={step === 'reasons'}
        onClose={close}
        rejectOrder={reject}
        openOrderItemsModal={openItems}
      />
      {orderItems && (
        <RejectOrderItemsModal
          order={order}
          visible={step === 'items'}
          onClose={openReasons}
          rejectOrder={rejectSoldOut}
          isRejectOrderButtonVisible={selection.size > 0}
          orderItems={orderItems}
          orderItemsSelection={selection}
          onOrderItemSelected={select}
        />
      )}
    </>
  );
};
