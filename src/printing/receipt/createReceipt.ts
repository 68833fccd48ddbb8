import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { logoBase64 } from '@/platform/printers/logoBase64';
import type { OrderInfo } from '@/rdx/order/types';
import { PrinterOperationBuilder } from '../PrinterOperationBuilder';
import { splitStringIntoLines } from '../textLayout';
import type { PrinterLayoutSettings, ReceiptOperation } from '../types';
import { addClient } from './addClient';
import { addPrices } from './addPrices';
import { getCategories } from './getCategories';
import { getItemStrings } from './getItemStrings';
import { getLargeWidth } from './getLargeWidth';
import { getLocalizedMeta } from './getLocalizedMeta';
import { getTotalText } from './getTotalText';
import type { ReceiptOptions } from './ReceiptOptions';

const BRAND = 'Tarv Food';
const OPTION_PREFIX = '>';

const addLogo = (builder: PrinterOperationBuilder, { hasImageSupport, hasEncodedLogo }: PrinterLayoutSettings) => {
  if (!hasImageSupport) builder.addText({ text: BRAND, align: 'center', bold: true, scale: 3 });
  else if (hasEncodedLogo) builder.addImageData({ encodedData: logoBase64, width: 250, height: 60 });
  else builder.addImage({ name: 'order_printout_logo', width: 300, height: 73 });
};

const addHead = (
  builder: PrinterOperationBuilder,
  { isServiceReceiptLabelEnabled }: ReceiptOptions,
  layout: PrinterLayoutSettings,
  intl?: MessageFormatter | null,
) => {
  builder.addSpacer({ height: 0.5 });
  addLogo(builder, layout);
  builder.addSpacer({ height: 0.5 });
  if (!intl || !isServiceReceiptLabelEnabled) return;
  builder.addCenteredText({ text: intl.formatMessage({ id: $tk.receipt.service_receipt }), bold: true });
  builder.addSpacer({ height: 0.5 });
};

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

const addMenuDiscount = (
  builder: PrinterOperationBuilder,
  { total_discount }: OrderInfo,
  printerSettings: PrinterLayoutSettings,
  intl?: MessageFormatter | null,
) => {
  if (!total_discount?.value || !total_discount.is_capped) return;
  const intlId = $tk.screens.IncomingOrders.entireMenuDiscount;
  builder.addText({ text: getTotalText({ intlId, amount: `-${total_discount.price_str}`, printerSettings, intl }) });
  builder.addSpacer({ height: 1 });
};

/** The order as the kitchen reads it. Without a formatter, labels are left out. */
export const createReceipt = (
  order: OrderInfo,
  remainingSeconds: number,
  options: ReceiptOptions,
  layout: PrinterLayoutSettings,
  intl?: MessageFormatter | null,
): ReceiptOperation[] => {
  const builder = new PrinterOperationBuilder(layout);
  addHead(builder, options, layout, intl);
  builder.addCenteredText({
    text: getLocalizedMeta(order, remainingSeconds, options.isDarkKitchen, intl, options.locale),
  });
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
