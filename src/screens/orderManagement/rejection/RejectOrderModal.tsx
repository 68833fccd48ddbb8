import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderInfo } from '@/rdx/order/types';

export interface RejectOrderModalProps {
  order: OrderInfo;
  visible: boolean;
  onClose(): void;
  /** Takes the full order id. */
  rejectOrder(orderId: string, reason: ProviderRejectReason): void;
  openOrderItemsModal(): void;
}

/** Asks why an order is rejected. */
export const RejectOrderModal = (_: RejectOrderModalProps) => null;
