import { View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { getRejectButtonProps } from './getRejectButtonProps';
import { SoldOutItems, type SoldOutItemsProps } from './SoldOutItems';

export interface RejectOrderItemsModalProps extends SoldOutItemsProps {
  order: OrderInfo;
  visible: boolean;
  onClose(): void;
  /** Takes the full order id. */
  rejectOrder(orderId: string): void;
  isRejectOrderButtonVisible: boolean;
}

const ids = $tid.components.OutOfStockItems.dialog;

/** Asks which dishes of a rejected order are sold out. */
export const RejectOrderItemsModal = (props: RejectOrderItemsModalProps) => {
  const { order, visible, onClose, rejectOrder, isRejectOrderButtonVisible } = props;
  return (
    <CommonModal
      isVisible={visible}
      modalType={CommonModalType.Dialog}
      onClose={onClose}
      titleIntlId={$tk.screens.CancelOrder.outOfStockModalTitle}
      testID={ids.modal}
      primaryButtonProps={getRejectButtonProps({
        isReady: isRejectOrderButtonVisible,
        onPress: () => rejectOrder(order.full_order_id),
        style: { marginTop: -8 },
        testID: ids.confirmBtn,
      })}
    >
      <View testID={ids.view}>
        <SoldOutItems {...props} promptTestID={ids.outOfStockDescription} />
      </View>
    </CommonModal>
  );
};
