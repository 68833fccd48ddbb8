import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { getFormattedTimeString, getLocalizedShortDateTime } from '@/foundation/time/formatting';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { guardIsDineInOrder, isScheduledOrder, type OrderInfo } from '@/rdx/order/types';

const getDueBy = (seconds: number, intl: MessageFormatter, locale?: string) =>
  intl.formatMessage(
    { id: $tk.receipt.dueBy },
    {
      minutes: convertSecondsToMinutes(seconds),
      time: getFormattedTimeString(TarvAdjustedDate.nowSeconds() + seconds, locale),
    },
  );

const getSchedule = ({ scheduled_order }: OrderInfo, intl: MessageFormatter, locale?: string) => {
  const pickUp = scheduled_order?.pick_up_timestamp;
  const localizedDateAndTime = getLocalizedShortDateTime(pickUp && pickUp * 1000, locale);
  return intl.formatMessage({ id: $tk.receipt.scheduled }, { localizedDateAndTime });
};

/** What the kitchen has to know of the order before its dishes. */
export const getLocalizedMeta = (
  order: OrderInfo,
  remainingSeconds: number,
  isDarkKitchen: boolean,
  intl?: MessageFormatter | null,
  locale?: string,
): string[] => {
  if (!intl) return [];
  const isDineIn = guardIsDineInOrder(order);
  const lines = [intl.formatMessage({ id: $tk.receipt.orderId }, { orderId: order.order_reference_id })];
  if (isDarkKitchen) {
    lines.push(isDineIn ? intl.formatMessage({ id: $tk.screens.DineIn.label }) : (order.provider_name?.value ?? ''));
  }
  if (!isDineIn) lines.push(getDueBy(remainingSeconds, intl, locale));
  if (isScheduledOrder(order)) lines.push(getSchedule(order, intl, locale));
  if (order.printer) lines.push(intl.formatMessage({ id: order.printer.order_type_intl_id }));
  return lines;
};
