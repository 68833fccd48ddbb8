import { DateTime } from 'luxon';
import { config } from '@/config';
import { writeShortDateTime } from '@/foundation/time/formatting';
import { checkIfProviderHaveToTakeCash } from '@/orderEngine/prices';
import type { OrderClientInfo, OrderDisplayText } from '@/rdx/order/types';
import type { HistoricOrder } from '@/rdx/orderHistory/types';

// What the order card and the lists need to know of a past order.

/** Such as "6 Jul 2026, 09:05", by the clock of the device's time zone. */
export const formatOrderHistoryDate = (seconds: number | undefined, locale?: string) =>
  writeShortDateTime(DateTime.fromSeconds(seconds ?? Number.NaN, { locale: locale || config.defaultLocale }));

/**
 * Such as "July 6, 2026", for the day that begins at that moment. The day's reading is written: the wall clock of a tablet
 * that runs slow still shows the day before, and a format keeps the time zone in which it was made.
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

/** The client as the order card shows them, for orders that the restaurant brought itself. */
export const mapOrderToEaterInfoRenderingInstructions = ({ eater }: HistoricOrder) => {
  const info = eater.own_delivery_info;
  if (!info) return undefined;
  const { address, delivery_address_second_line: address2, note, lat, lng, phone_number } = info;
  return {
    partial_name: { text: eater.partial_name },
    phone_number: phone_number ? { text: phone_number } : undefined,
    address: { address, address2, note, lat, lng },
  } satisfies Partial<OrderClientInfo> | { address: object };
};

/** The cash that the restaurant's driver had to bring back. */
export const mapOrderToCashInfoRenderingInstructions = (order: HistoricOrder): OrderDisplayText | undefined =>
  order.eater.own_delivery_info && checkIfProviderHaveToTakeCash(order)
    ? {
        text: getFinalPrice(order).price_str,
        highlight: { highlight_background: true, color: 'neutral', icons: ['cash'] },
      }
    : undefined;
