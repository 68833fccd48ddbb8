import type { MessageId } from '@/foundation/keys/messageIds';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { getFormattedTimeString, getLocalizedShortDateTime } from '@/foundation/time/formatting';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { getTableFromTableInfo } from '@/orderEngine/orderParts';
import { logoBase64 } from '@/platform/printers/logoBase64';
import { PrinterOperationBuilder } from '@/printing/PrinterOperationBuilder';
import { getTabulatedString, splitStringIntoLines } from '@/printing/textLayout';
import type { PrinterLayoutSettings, ReceiptOperation } from '@/printing/types';
import {
  getAmountToPay,
  guardIsDineInOrder,
  isScheduledOrder,
  type OrderInfo,
  type TotalPriceBreakdownTexts,
} from '@/rdx/order/types';
import { getCategories, getItemStrings } from './getItemStrings';

export interface ReceiptOptions {
  locale?: string;
  /** True for an account with several kitchens. The receipt then names the kitchen. */
  isDarkKitchen: boolean;
  isPrintingCategoryNamesEnabled?: boolean;
  isOptionPrefixEnabled?: boolean;
  isServiceReceiptLabelEnabled?: boolean;
}

/** How many large characters fit on a line. */
const getLargeWidth = ({ charactersPerLine, largeCharactersPerLine, largeTextScale }: PrinterLayoutSettings) =>
  largeCharactersPerLine ?? Math.floor(charactersPerLine / largeTextScale);

const BRAND = 'Tarv Food';

const addLogo = (builder: PrinterOperationBuilder, { hasImageSupport, hasEncodedLogo }: PrinterLayoutSettings) => {
  if (!hasImageSupport) builder.addText({ text: BRAND, align: 'center', bold: true, scale: 3 });
  else if (hasEncodedLogo) builder.addImageData({ encodedData: logoBase64, width: 250, height: 60 });
  else builder.addImage({ name: 'order_printout_logo', width: 300, height: 73 });
};

const addHead = (
  builder: PrinterOperationBuilder,
  { isServiceReceiptLabelEnabled }: ReceiptOptions,
  layout: PrinterLayoutSettings,
  intl: MessageFormatter,
) => {
  builder.addSpacer({ height: 0.5 });
  addLogo(builder, layout);
  builder.addSpacer({ height: 0.5 });
  if (!isServiceReceiptLabelEnabled) return;
  builder.addCenteredText({ text: intl.formatMessage({ id: $tk.receipt.service_receipt }), bold: true });
  builder.addSpacer({ height: 0.5 });
};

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

/** The details of the order above its dishes. */
const getLocalizedMeta = (
  order: OrderInfo,
  remainingSeconds: number,
  { isDarkKitchen, locale }: ReceiptOptions,
  intl: MessageFormatter,
) => {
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

const addAddress = (builder: PrinterOperationBuilder, { address, phone_number, postal_code }: OrderInfo['eater']) => {
  if (!address) return;
  const lines = [phone_number.text, address.address, address.address2, postal_code?.text, address.note];
  for (const text of lines) if (text) builder.addCenteredText({ text });
};

/** The receiver of the order: the table for dine-in orders, otherwise the client, with the address if our driver delivers. */
const addClient = (builder: PrinterOperationBuilder, order: OrderInfo, intl: MessageFormatter) => {
  const { eater, dine_in_table_info: table } = order;
  const isDineIn = guardIsDineInOrder(order);
  if (!isDineIn && !eater.partial_name.text) return;

  const name = isDineIn && table ? getTableFromTableInfo(table, intl) : eater.partial_name.text;
  if (name) builder.addCenteredText({ text: name, bold: true });
  if (eater.vat_code?.text) {
    const label = intl.formatMessage({ id: $tk.receipt.vat_code });
    builder.addCenteredText({ text: `${label}: ${eater.vat_code.text}` });
  }
  if (!isDineIn) addAddress(builder, eater);
};

const OPTION_PREFIX = '>';

const addDishes = (
  builder: PrinterOperationBuilder,
  { items, total_discount }: OrderInfo,
  { isPrintingCategoryNamesEnabled, isOptionPrefixEnabled }: ReceiptOptions,
  layout: PrinterLayoutSettings,
) => {
  const prefix = isOptionPrefixEnabled ? OPTION_PREFIX : null;
  const isCapped = total_discount?.is_capped ?? false;
  for (const { name, items: dishes } of getCategories(items[0])) {
    if (isPrintingCategoryNamesEnabled) {
      builder.addText({
        text: splitStringIntoLines(name, getLargeWidth(layout)),
        bold: true,
        scale: layout.largeTextScale,
      });
      builder.addHorizontalLine();
    }
    for (const dish of dishes) {
      builder.addText({ text: getItemStrings(dish, layout.charactersPerLine, prefix, isCapped) });
      if (dish.user_note) builder.addStringWithSquareBrackets({ text: dish.user_note });
      builder.addSpacer({ height: 1 });
    }
  }
};

const GAP = 2;

/** A line with a label on the left and its amount on the right. */
const getTotalText = (label: string, width: number, amount = '') => getTabulatedString('', label, amount, width, GAP);

const addMenuDiscount = (
  builder: PrinterOperationBuilder,
  { total_discount }: OrderInfo,
  layout: PrinterLayoutSettings,
  intl: MessageFormatter,
) => {
  if (!total_discount?.value || !total_discount.is_capped) return;
  const label = intl.formatMessage({ id: $tk.screens.IncomingOrders.entireMenuDiscount });
  builder.addText({ text: getTotalText(label, layout.charactersPerLine, `-${total_discount.price_str}`) });
  builder.addSpacer({ height: 1 });
};

/** The total of the order, after its breakdown if the platform has sent one. */
const addPrices = (
  builder: PrinterOperationBuilder,
  order: OrderInfo,
  layout: PrinterLayoutSettings,
  intl: MessageFormatter,
) => {
  const { total, total_secondary_currency, total_price_breakdown: breakdown, waiter_tip } = order;
  const addRow = (id: MessageId, amount?: string) => {
    const text = getTotalText(intl.formatMessage({ id }), layout.charactersPerLine, amount);
    builder.addText({ text, align: 'right' });
  };
  const addLarge = (id: MessageId, amount?: string, bold = false) => {
    const text = getTotalText(intl.formatMessage({ id }), getLargeWidth(layout), amount);
    builder.addText({ text, bold, scale: layout.largeTextScale });
  };

  const addBreakdown = ({ small_order_fee, delivery_fee, service_fee }: TotalPriceBreakdownTexts) => {
    addRow($tk.receipt.subTotal, total.text);
    if (small_order_fee) addRow($tk.receipt.smallOrderFee, small_order_fee);
    addRow($tk.receipt.deliveryFee, delivery_fee);
    if (service_fee) addRow($tk.receipt.serviceFee, service_fee);
    builder.addSpacer({ height: 1 });
  };

  if (breakdown) addBreakdown(breakdown);
  addLarge($tk.receipt.total, getAmountToPay(order), true);
  const secondTotal = breakdown ? breakdown.final_price_secondary_currency : total_secondary_currency;
  if (secondTotal) builder.addText({ text: secondTotal, align: 'right' });
  if (waiter_tip) addLarge($tk.components.OrderCard.tips, waiter_tip);
};

/** Creates the receipt of an order for the kitchen. */
export const createReceipt = (
  order: OrderInfo,
  remainingSeconds: number,
  options: ReceiptOptions,
  layout: PrinterLayoutSettings,
  intl: MessageFormatter,
): ReceiptOperation[] => {
  const builder = new PrinterOperationBuilder(layout);
  addHead(builder, options, layout, intl);
  builder.addCenteredText({ text: getLocalizedMeta(order, remainingSeconds, options, intl) });
  addClient(builder, order, intl);

  const note = order.items[0]?.user_note;
  if (note) {
    builder.addSpacer({ height: 0.5 });
    builder.addStringWithSquareBrackets({ text: note });
  }
  builder.addSpacer({ height: 1 });

  addDishes(builder, order, options, layout);
  addMenuDiscount(builder, order, layout, intl);
  addPrices(builder, order, layout, intl);
  builder.addSpacer({ height: layout.hasBottomMargin ? 4 : 2 });
  return builder.getOperations();
};
