import { memo } from 'react';
import type { OrderInfo } from '@/rdx/order/types';

export const ORDER_ROW_HEIGHT = 96;

export interface OrderRowProps {
  order: OrderInfo;
  selected: boolean;
  /** A command is in flight. */
  isLoading: boolean;
  /** The last command failed. */
  isError: boolean;
}

/** One order in the list. */
export const OrderRow = memo(function OrderRow(_: OrderRowProps) {
  return null;
});
