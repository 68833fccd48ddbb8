import { View } from 'react-native';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderInfo } from '@/rdx/order/types';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { getRejectButtonProps } from './getRejectButtonProps';
import { RejectionReasons } from './RejectionReasons';
import { useRejectionReason } from './useRejectionReason';

export interface RejectOrderModalProps {
  order: OrderInfo;
  visible: boolean;
  onClose(): void;
  /** Takes the full order id. */
  rejectOrder(orderId: string, reason: ProviderRejectReason): void;
  openOrderItemsModal(): void;
}

const ids = $tid.components.RejectOrder.dialog;

const OpenDialog = ({ order, onClose, rejectOrder, openOrderItemsModal }: RejectOrderModalProps) => {
  const { chosen, reason, choose } = useRejectionReason(openOrderItemsModal);
  return (
    <CommonModal
      isVisible
      modalType={CommonModalType.Dialog}
      onClose={onClose}
      titleIntlId={$tk.screens.Reject.title}
      testID={ids.modal}
      primaryButtonProps={getRejectButtonProps({
        isReady: reason !== undefined,
        onPress: () => reason && rejectOrder(order.full_order_id, reason),
        style: { marginTop: -8 },
        testID: ids.confirmBtn,
      })}
    >
      <View testID={ids.view}>
        <RejectionReasons chosen={chosen} onChoose={choose} promptTestID={ids.cancelReasonTitle} />
      </View>
    </CommonModal>
  );
};

/** Asks why an order is rejected. Each time it opens, nothing is chosen. */
export const RejectOrderModal = (props: RejectOrderModalProps) => props.visible && <OpenDialog {...props} />;
