import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderDisplayText } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { TextWithHighlight } from '../../orderRow/TextWithHighlight';

interface Props {
  totalItemPrice: OrderDisplayText;
  totalItemPriceSecondaryCurrency?: string;
}

/** The bare total. It stands out when the restaurant has to take the money. */
export const OrderCardPriceData = memo(function OrderCardPriceData(props: Props) {
  const { totalItemPrice, totalItemPriceSecondaryCurrency } = props;
  return (
    <View style={styles.column}>
      <TextWithHighlight
        highlight={totalItemPrice.highlight}
        containerHighlightedStyle={styles.onBackground}
        iconSize={23}
        iconStyle={styles.icon}
      >
        <Text
          type="BodyLAccent"
          intlId={$tk.screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel}
          intlValues={{ value: totalItemPrice.text }}
          testID={$tid.components.OrderCard.priceLabel}
        />
      </TextWithHighlight>
      {totalItemPriceSecondaryCurrency && <Text type="BodyMRegular">{totalItemPriceSecondaryCurrency}</Text>}
    </View>
  );
});

const styles = StyleSheet.create({
  column: { alignItems: 'flex-end' },
  onBackground: { height: 32, paddingHorizontal: 6 },
  icon: { marginRight: 6 },
});
