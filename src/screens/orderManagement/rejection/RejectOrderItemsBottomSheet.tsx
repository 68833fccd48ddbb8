import { View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import type { ModalRef } from '@/screens/modals/useModalRef';
import { Button } from '@/uikit/Button/Button';
import { getRejectButtonProps } from './getRejectButtonProps';
import { SoldOutItems, type SoldOutItemsProps } from './SoldOutItems';

interface Props extends SoldOutItemsProps {
  order: OrderInfo;
  /** Opens and closes the sheet. */
  modalRef: ModalRef;
  /** The sheet with the reasons, to which a close button leads back. */
  prevModal: ModalRef;
  /** Takes the full order id. */
  rejectOrder(orderId: string): void;
  isRejectOrderButtonVisible: boolean;
}

const ids = $tid.components.OutOfStockItems.bottomSheet;

/** Asks which dishes of a rejected order are sold out. */
export const RejectOrderItemsBottomSheet = (props: Props) => {
  const { order, modalRef, prevModal, rejectOrder, isRejectOrderButtonVisible } = props;
  const button = getRejectButtonProps({
    isReady: isRejectOrderButtonVisible,
    onPress: () => rejectOrder(order.full_order_id),
    style: { marginTop: 16 },
    testID: ids.confirmBtn,
  });
  return (
    <CommonModal
      ref={modalRef.ref}
      modalType={CommonModalType.BottomSheet}
      prevModal={prevModal}
      titleIntlId={$tk.screens.CancelOrder.outOfStockModalTitle}
      testID={ids.modal}
    >
      <View testID={ids.view}>
        <SoldOutItems {...props} promptTestID={ids.outOfStockDescription} />
        <Button {...button} />
      </View>
    </CommonModal>
  );
};
