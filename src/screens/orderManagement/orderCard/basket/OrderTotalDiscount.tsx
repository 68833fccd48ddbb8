import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TotalDiscount } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { getPriceAsString } from './getPriceAsString';

interface Props {
  totalDiscount: TotalDiscount;
  testID: string;
}

const ids = $tid.components.OrderEntireMenuDiscount;
const { dangerSecondary } = Colors.content;

/** The discount on the whole basket, whose items are listed at their full price. */
export const OrderTotalDiscount = memo(function OrderTotalDiscount({ totalDiscount, testID }: Props) {
  return (
    <View style={styles.row} testID={testID}>
      <Text
        type="BodyLRegular"
        color={dangerSecondary}
        intlId={$tk.screens.IncomingOrders.entireMenuDiscount}
        style={styles.title}
        testID={ids.DiscountTitle.titleText}
      />
      <Text type="BodyLRegular" color={dangerSecondary} testID={ids.DiscountAmount.amountText}>
        {`-${getPriceAsString(totalDiscount, { showCurrency: true })}`}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingLeft: 45, marginBottom: 24 },
  title: { flex: 1, marginRight: 8 },
});
