import type { OrderItem } from '@/api/contract/records/order';
import type { OrderInfo } from '@/rdx/order/types';

export interface RejectOrderItemsModalProps {
  order: OrderInfo;
  visible: boolean;
  onClose(): void;
  /** Takes the full order id. */
  rejectOrder(orderId: string): void;
  isRejectOrderButtonVisible: boolean;
  orderItems: readonly OrderItem[];
  /** Ids of the ticked menu items. */
  orderItemsSelection: ReadonlySet<number>;
  onOrderItemSelected(menuItemId: number, isTicked: boolean): void;
}

/** Asks which dishes of a rejected order are sold out. */
export const RejectOrderItemsModal = (_: RejectOrderItemsModalProps) => null;
