import { memo } from 'react';
import type { OrderInfo } from '@/rdx/order/types';

export interface OrderCardProps {
  /** With its provider's present name and icon. */
  order: OrderInfo;
  /** Shows the cooking times beside the card; in landscape only. */
  slideLeft?(): void;
  slideRight?(): void;
  /** The cooking times show beside the card. */
  isDelayPanelOpened: boolean;
  openHelpScreen(): void;
  openRejectOrderScreen(): void;
  /** Stands before the client's VAT code. */
  vatPrefix?: string;
}

/** All that staff need to know of one order, and the buttons that move it on. */
export const OrderCard = memo(function OrderCard(_: OrderCardProps) {
  return null;
});
