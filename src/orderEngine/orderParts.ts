import type { DeliveryType } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderItem } from '@/api/contract/records/order';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';

const formatTable = (name: string | undefined, number: number | undefined, formatter: MessageFormatter) =>
  name || (number === undefined ? '' : formatter.formatMessage({ id: $tk.screens.DineIn.table }, { number }));

/** The table of an open order. */
export const getTableFromTableInfo = (
  { table_name, table_number }: { table_name?: string; table_number?: number },
  formatter: MessageFormatter,
) => formatTable(table_name, table_number, formatter);

/** The table of a past order. */
export const getTableFromEaterInfo = (
  { dining_table_name, dining_table_number }: { dining_table_name?: string; dining_table_number?: number },
  formatter: MessageFormatter,
) => formatTable(dining_table_name, dining_table_number, formatter);

// Which sections an order has. Open orders, past orders and receipts use these functions.

interface AnyOrder {
  delivery_type: DeliveryType;
}

export const hasOrderEaterInfo = (order: AnyOrder) => !guardIsDineInOrder(order);

export const hasOrderCourierInfo = (order: AnyOrder & { courier?: unknown }) =>
  !guardIsDineInOrder(order) && Boolean(order.courier);

export const checkOrderHasEaterWithAddress = ({ eater }: Pick<OrderInfo, 'eater'>) => eater.address !== undefined;

export const checkOrderHasTotalPriceBreakdown = ({ total_price_breakdown }: Pick<OrderInfo, 'total_price_breakdown'>) =>
  total_price_breakdown !== undefined;

/** One entry for each dish, at the position of its first record and with the content of its last one. */
export const getUniqueOrderItems = ({ items }: Pick<OrderInfo, 'items'>): OrderItem[] | null => {
  const ordered = items[0]?.items;
  return ordered ? [...new Map(ordered.map((item) => [item.menu_item_id, item])).values()] : null;
};
