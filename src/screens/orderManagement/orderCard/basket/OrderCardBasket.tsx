import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Basket } from '@/api/contract/records/order';
import { logger } from '@/foundation/logger';
import type { TotalDiscount } from '@/rdx/order/types';
import { getIndexTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderItemUserNote } from './OrderItemUserNote';
import { OrderMenuItem } from './OrderMenuItem';

const ids = $tid.components.OrderEntireMenuDiscount;
const { dangerSecondary } = Colors.content;

/** The discount on the whole basket, whose items are listed at their full price. */
const BasketDiscount = ({ discount }: { discount: TotalDiscount }) => (
  <View style={styles.row} testID={ids.DiscountRow.discount}>
    <Text
      type="BodyLRegular"
      color={dangerSecondary}
      intlId={$tk.screens.IncomingOrders.entireMenuDiscount}
      style={styles.title}
      testID={ids.DiscountTitle.titleText}
    />
    <Text type="BodyLRegular" color={dangerSecondary} testID={ids.DiscountAmount.amountText}>
      {`-${discount.price_str}`}
    </Text>
  </View>
);

interface Props {
  orderBasket?: Basket;
  /** The platform's order number. */
  orderId: number;
  hideTopBorder?: boolean;
  totalDiscount?: TotalDiscount;
}

/** What the client ordered. */
export const OrderCardBasket = memo(function OrderCardBasket(props: Props) {
  const { orderBasket, orderId, hideTopBorder, totalDiscount } = props;
  const hasBasket = orderBasket !== undefined;
  useEffect(() => {
    if (!hasBasket) logger.error('No basket in OrderCardBasket');
  }, [hasBasket]);
  if (!orderBasket) return null;

  const { user_basket_id, user_note, items } = orderBasket;
  const isCapped = totalDiscount?.is_capped ?? false;
  return (
    <View style={[styles.basket, hideTopBorder && styles.joined]} testID={$tid.components.OrderCard.basket}>
      {user_note && (
        <OrderItemUserNote note={user_note} style={styles.note} testID={$tid.components.OrderCard.basketUserNote} />
      )}
      {items.map((item, index) => (
        <OrderMenuItem
          key={`O${orderId}_B${user_basket_id}_I${item.user_basket_item_id}_${index}`}
          menuItem={item}
          discountCapped={isCapped}
          testID={getIndexTestID($tid.components.OrderItem.ItemRow.item, item.menu_item_id)}
        />
      ))}
      {isCapped && totalDiscount && <BasketDiscount discount={totalDiscount} />}
    </View>
  );
});

const styles = StyleSheet.create({
  basket: {
    paddingTop: 24,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.border.separator,
  },
  joined: { paddingTop: 0, borderTopWidth: 0 },
  note: { marginTop: 4, marginBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingLeft: 45, marginBottom: 24 },
  title: { flex: 1, marginRight: 8 },
});
