import type { MessageId } from '@/foundation/keys/messageIds';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import type { OrderInfo, TotalPriceBreakdownTexts } from '@/rdx/order/types';
import type { PrinterOperationBuilder } from '../PrinterOperationBuilder';
import type { PrinterLayoutSettings } from '../types';
import { getTotalText } from './getTotalText';

/** What the order costs, and how that came about when the platform tells it. */
export const addPrices = (
  builder: PrinterOperationBuilder,
  order: OrderInfo,
  printerSettings: PrinterLayoutSettings,
  intl?: MessageFormatter | null,
) => {
  const { total, total_secondary_currency, total_price_breakdown: breakdown, waiter_tip } = order;
  const write = (intlId: MessageId, amount?: string, isLarge = false) =>
    getTotalText({ intlId, amount, isLarge, printerSettings, intl });
  const addRow = (intlId: MessageId, amount?: string) =>
    builder.addText({ text: write(intlId, amount), align: 'right' });
  const addLarge = (intlId: MessageId, amount?: string, bold = false) =>
    builder.addText({ text: write(intlId, amount, true), bold, scale: printerSettings.largeTextScale });

  const addBreakdown = ({ small_order_fee, delivery_fee, service_fee }: TotalPriceBreakdownTexts) => {
    addRow($tk.receipt.subTotal, total.text);
    if (small_order_fee) addRow($tk.receipt.smallOrderFee, small_order_fee);
    addRow($tk.receipt.deliveryFee, delivery_fee);
    if (service_fee) addRow($tk.receipt.serviceFee, service_fee);
    builder.addSpacer({ height: 1 });
  };

  if (breakdown) addBreakdown(breakdown);
  addLarge($tk.receipt.total, breakdown ? breakdown.final_price : total.text, true);
  const secondTotal = breakdown ? breakdown.final_price_secondary_currency : total_secondary_currency;
  if (secondTotal) builder.addText({ text: secondTotal, align: 'right' });
  if (waiter_tip) addLarge($tk.components.OrderCard.tips, waiter_tip);
};
