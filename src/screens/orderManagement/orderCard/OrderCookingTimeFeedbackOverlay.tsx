import type { OrderInfo } from '@/rdx/order/types';

export interface OrderCookingTimeFeedbackOverlayProps {
  order: OrderInfo;
  isEarly: boolean;
  isLate: boolean;
  /** How far off the preparation was; never negative. */
  diffSeconds: number;
  onConfirm(): void;
}

/** Tells staff that an order was ready much too early or too late. */
export const OrderCookingTimeFeedbackOverlay = (_: OrderCookingTimeFeedbackOverlayProps) => null;
