import type { OrderInfo } from '@/rdx/order/types';

export interface OrderHelpLandscapeProps {
  order: OrderInfo;
  /** The panel waits below the order; this is how far it rises over it. */
  screenHeightToFill: number;
  isVisible: boolean;
  onClose(): void;
  /** Absent when the order can no longer be rejected. */
  onRejectOrder?(): void;
  isInPendingState: boolean;
  vatPrefix?: string;
}

/** Whom to call about an order, beside the order list. */
export const OrderHelpLandscape = (_: OrderHelpLandscapeProps) => null;
