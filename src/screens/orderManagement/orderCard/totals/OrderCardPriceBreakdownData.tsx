import { StyleSheet, View } from 'react-native';
import { Symbols } from '@/foundation/texts/Symbols';
import type { TotalPriceBreakdownTexts } from '@/rdx/order/types';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { getGridData } from './getGridData';

interface Props {
  /** The price of the items alone. */
  orderTotal: string;
  orderTotalPriceBreakdown: TotalPriceBreakdownTexts;
}

const getFont = (isBold?: boolean) => (isBold ? 'BodyLAccent' : 'BodyLRegular');

/** The total with all that it is made of: a column of words and one of amounts. */
export const OrderCardPriceBreakdownData = ({ orderTotal, orderTotalPriceBreakdown }: Props) => {
  const rows = getGridData(orderTotalPriceBreakdown, orderTotal);
  return (
    <View style={styles.grid} testID={$tid.components.OrderCard.PriceBreakdown.view}>
      <View>
        {rows.map(({ intlId, testID, bold }) => (
          <Text key={testID} type={getFont(bold)} intlId={intlId} style={styles.cell} testID={testID}>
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
  grid: { flexDirection: 'row', alignSelf: 'flex-end' },
  // A phone is just wide enough for the longest words, with nothing to their left.
  cell: { textAlign: 'right', marginBottom: 8 },
  amount: { textAlign: 'right', marginLeft: 24, marginBottom: 8 },
});
