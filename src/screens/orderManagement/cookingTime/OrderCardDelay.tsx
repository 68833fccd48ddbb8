import { memo } from 'react';

export interface OrderCardDelayProps {
  /** Full order id. */
  orderId: string;
  /** Slides the panel out of view; in landscape only. */
  slideRight?(): void;
  /** In portrait only: in landscape the order card offers help. */
  openHelpScreen?(): void;
  totalPreparationTimeInSeconds?: number;
  recommendedCookingDurations?: readonly number[];
  discouragedCookingDurations?: readonly number[];
}

/** Lets staff accept an order with a cooking time of their choice. */
export const OrderCardDelay = memo(function OrderCardDelay(_: OrderCardDelayProps) {
  return null;
});
