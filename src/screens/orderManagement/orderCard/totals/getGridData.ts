import type { MessageId } from '@/foundation/keys/messageIds';
import type { TotalPriceBreakdownTexts } from '@/rdx/order/types';

interface GridRow {
  /** Absent below the total, whose label stands for both. */
  intlId?: MessageId;
  amountStr: string;
  testID: string;
  bold?: boolean;
}

const texts = $tk.components.OrderCard.totalBreakdown;
const ids = $tid.components.OrderCard.PriceBreakdown;

/** What the total is made of. Fees that the order has not are left out. */
export const getGridData = (breakdown: TotalPriceBreakdownTexts, orderTotal: string): GridRow[] => {
  const rows: (Omit<GridRow, 'amountStr'> & { amountStr?: string })[] = [
    { intlId: texts.subTotal, amountStr: orderTotal, testID: ids.subtotal },
    { intlId: texts.smallOrderFee, amountStr: breakdown.small_order_fee, testID: ids.smallOrderFee },
    { intlId: texts.deliveryFee, amountStr: breakdown.delivery_fee, testID: ids.deliveryFee },
    { intlId: texts.serviceFee, amountStr: breakdown.service_fee, testID: ids.serviceFee },
    { intlId: texts.total, amountStr: breakdown.final_price, testID: ids.total, bold: true },
    { amountStr: breakdown.final_price_secondary_currency || undefined, testID: ids.totalSecondaryCurrency },
  ];
  return rows.flatMap(({ amountStr, ...row }) => (amountStr === undefined ? [] : { ...row, amountStr }));
};
