import { DateTime } from 'luxon';
import type { ProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import { config } from '@/config';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Symbols } from '@/foundation/texts/Symbols';
import { formatShortDateTime } from '@/foundation/time/formatting';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { getTableFromEaterInfo } from '@/orderEngine/orderParts';
import { checkIfProviderHaveToTakeCash } from '@/orderEngine/prices';
import type { OrderDisplayText } from '@/rdx/order/types';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { Colors } from '@/uikit/tokens/Colors';

/** Only includes the states that past orders can have. */
export const intlIdForOrderState: Partial<Record<ProviderOrderState, MessageId>> = $tk.global.enums.ProviderOrderState;

const failures: readonly ProviderOrderState[] = ['failed', 'rejected', 'did_not_respond'];

export const getColorForProviderState = (state: ProviderOrderState | undefined) => {
  if (state === 'picked_up') return Colors.content.actionPrimary;
  return state && failures.includes(state) ? Colors.content.dangerPrimary : Colors.content.primary;
};

/** The client, or the table at which they ate. */
export const getClientName = ({ delivery_type, eater }: HistoricOrder, intl: MessageFormatter) => {
  if (delivery_type !== 'dine_in') return eater.partial_name || Symbols.empty;
  return eater.dine_in_info ? getTableFromEaterInfo(eater.dine_in_info, intl) : '';
};

/** Such as "6 Jul 2026, 09:05", in the device's time zone. */
export const formatOrderHistoryDate = (seconds: number | undefined, locale?: string) =>
  formatShortDateTime(DateTime.fromSeconds(seconds ?? Number.NaN, { locale: locale || config.defaultLocale }));

/**
 * Such as "July 6, 2026", for the timestamp at which the day starts. That isn't converted to display time: when the
 * tablet's clock is slow, midnight would still fall on the day before. Formatting in UTC is needed because Intl formats
 * are cached with their time zone, which staff may change while the app runs.
 */
export const formatOrderHistoryDay = (dayStart: number, locale?: string) =>
  DateTime.fromSeconds(dayStart, { locale: locale || config.defaultLocale })
    .setZone('utc', { keepLocalTime: true })
    .toLocaleString(DateTime.DATE_FULL);

/** What the client pays in the end. */
export const getFinalPrice = ({ total_price_breakdown, total_item_price }: HistoricOrder) =>
  total_price_breakdown ? total_price_breakdown.final_price : total_item_price;

export const isUnpaidDineInOrder = ({ delivery_type, eater }: HistoricOrder) =>
  delivery_type === 'dine_in' && !eater.dine_in_info?.is_paid;

/** The client's data for the order card. Undefined unless the restaurant delivered the order itself. */
export const getClientOfOwnDelivery = ({ eater }: HistoricOrder) => {
  const info = eater.own_delivery_info;
  if (!info) return undefined;
  const { address, delivery_address_second_line: address2, note, lat, lng, phone_number } = info;
  return {
    partial_name: { text: eater.partial_name },
    phone_number: phone_number ? { text: phone_number } : undefined,
    address: { address, address2, note, lat, lng },
  };
};

/** The cash that the restaurant's driver had to bring back. */
export const getCashOfOwnDelivery = (order: HistoricOrder): OrderDisplayText | undefined =>
  order.eater.own_delivery_info && checkIfProviderHaveToTakeCash(order)
    ? {
        text: getFinalPrice(order).price_str,
        highlight: { highlight_background: true, color: 'neutral', icons: ['cash'] },
      }
    : undefined;
