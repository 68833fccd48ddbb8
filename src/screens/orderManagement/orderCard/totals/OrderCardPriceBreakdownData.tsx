import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Symbols } from '@/foundation/texts/Symbols';
import type { TotalPriceBreakdownTexts } from '@/rdx/order/types';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';

interface GridRow {
  /** Absent for the total in a second currency, which shares the label of the total above it. */
  intlId?: MessageId;
  amountStr: string;
  testID: string;
  bold?: boolean;
}

const texts = $tk.components.OrderCard.totalBreakdown;
const ids = $tid.components.OrderCard.PriceBreakdown;

/** Fees that the order doesn't have are left out. */
const getGridData = (breakdown: TotalPriceBreakdownTexts, orderTotal: string): GridRow[] => {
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

interface Props {
  /** The price of the items alone. */
  orderTotal: string;
  orderTotalPriceBreakdown: TotalPriceBreakdownTexts;
}

const getFont = (isBold?: boolean) => (isBold ? 'BodyLAccent' : 'BodyLRegular');

/** The items, the fees and the total: a column of labels and one of amounts. */
export const OrderCardPriceBreakdownData = ({ orderTotal, orderTotalPriceBreakdown }: Props) => {
  const rows = getGridData(orderTotalPriceBreakdown, orderTotal);
  return (
    <View style={styles.grid} testID={$tid.components.OrderCard.PriceBreakdown.view}>
      <View style={styles.labels}>
        {rows.map(({ intlId, testID, bold }) => (
          <Text key={testID} type={getFont(bold)} intlId={intlId} numberOfLines={1} style={styles.cell} testID={testID}>
            {Symbols.nbsp}
          </Text>
        ))}
      </View>
      <View>
        {rows.map(({ amountStr, testID, bold }) => (
          <Text key={testID} type={getFont(bold)} style={styles.amount} testID={getExtendedTestID(testID, 'value')}>
            {amountStr}
          </Text>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', justifyContent: 'flex-end' },
  // With large fonts, labels are cut off instead of amounts.
  labels: { flexShrink: 1 },
  // No left margin: phones are just wide enough for the longest labels.
  cell: { textAlign: 'right', marginBottom: 8 },
  amount: { textAlign: 'right', marginLeft: 24, marginBottom: 8 },
});
