import { View } from 'react-native';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderInfo } from '@/rdx/order/types';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import type { ModalRef } from '@/screens/modals/useModalRef';
import { Button } from '@/uikit/Button/Button';
import { getRejectButtonProps } from './getRejectButtonProps';
import { RejectionReasons } from './RejectionReasons';
import { useRejectionReason } from './useRejectionReason';

interface Props {
  order: OrderInfo;
  /** Opens and closes the sheet. */
  modalRef: ModalRef;
  /** Takes the full order id. */
  rejectOrder(orderId: string, reason: ProviderRejectReason): void;
  openOrderItemsBottomSheet(): void;
}

const ids = $tid.components.RejectOrder.bottomSheet;

/** Asks why an order is rejected. Each time it opens, nothing is chosen. */
export const RejectOrderBottomSheet = ({ order, modalRef, rejectOrder, openOrderItemsBottomSheet }: Props) => {
  const { chosen, reason, choose, reset } = useRejectionReason(openOrderItemsBottomSheet);
  const button = getRejectButtonProps({
    isReady: reason !== undefined,
    onPress: () => reason && rejectOrder(order.full_order_id, reason),
    style: { marginTop: 16 },
    testID: ids.confirmBtn,
  });
  return (
    <CommonModal
      ref={modalRef.ref}
      modalType={CommonModalType.BottomSheet}
      onOpen={reset}
      titleIntlId={$tk.screens.Reject.title}
      testID={ids.modal}
    >
      <View testID={ids.view}>
        <RejectionReasons chosen={chosen} onChoose={choose} promptTestID={ids.cancelReasonTitle} />
        <Button {...button} />
      </View>
    </CommonModal>
  );
};
