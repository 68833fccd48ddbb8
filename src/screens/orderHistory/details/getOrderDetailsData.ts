import type { MessageId } from '@/foundation/keys/messageIds';
import { Symbols } from '@/foundation/texts/Symbols';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { getTableFromEaterInfo } from '@/orderEngine/orderParts';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { getColorForProviderState, intlIdForOrderState } from '../labels/orderStates';
import { formatOrderHistoryDate, getFinalPrice } from '../labels/pastOrders';

export interface OrderFact {
  labelId: MessageId;
  value: string;
  valueColor?: string;
  hasFoodIcon?: boolean;
  /** The courier's own line, where staff rate them. */
  isRatedCourier?: boolean;
}

const texts = $tk.screens.OrderHistory;

const getClient = ({ delivery_type, eater }: HistoricOrder, intl: MessageFormatter) => {
  if (delivery_type !== 'dine_in') return { value: eater.partial_name || Symbols.empty };
  const { dining_table_name, ...table } = eater.dine_in_info ?? { dining_table_number: undefined };
  return { value: dining_table_name || getTableFromEaterInfo(table, intl), hasFoodIcon: true };
};

/** Whoever brought the order to the client; nobody to a table or to a client who fetched it. */
const getCourier = ({ delivery_type, order_type, courier }: HistoricOrder, intl: MessageFormatter) => {
  if (delivery_type === 'dine_in' || delivery_type === 'takeaway') return undefined;
  if (delivery_type === 'own_delivery' && order_type === 'parallel') {
    return { value: intl.formatMessage({ id: $tk.global.ownDelivery }) };
  }
  return courier.courier_id ? { value: courier.partial_name || Symbols.empty, isRatedCourier: true } : undefined;
};

/** The lines of the first card. What an order has not is left out. */
export const getOrderDetailsData = (order: HistoricOrder, intl: MessageFormatter, locale?: string): OrderFact[] => {
  const { order_state, eater, courier } = order;
  const state = order_state && intlIdForOrderState[order_state];
  const clientPhone = eater.own_delivery_info?.phone_number;
  const courierLine = getCourier(order, intl);
  const time = formatOrderHistoryDate(order.order_waiting_confirmation_transition_timestamp, locale);
  const withText = (labelId: MessageId, value?: string | null) => (value ? [{ labelId, value }] : []);
  return [
    {
      labelId: texts.status,
      value: state ? intl.formatMessage({ id: state }) : '',
      valueColor: getColorForProviderState(order_state),
    },
    { labelId: texts.timeDate, value: time },
    { labelId: texts.totalValue, value: getFinalPrice(order).price_str },
    { labelId: texts.orderId, value: `#${order.order_reference_id}` },
    { labelId: texts.client, ...getClient(order, intl) },
    ...withText(texts.clientPhone, clientPhone),
    ...(courierLine ? [{ labelId: texts.courier, ...courierLine }] : []),
    ...withText(texts.courierPhone, courier.phone_number),
    ...withText(texts.vatCode, eater.vat_code),
  ];
};
