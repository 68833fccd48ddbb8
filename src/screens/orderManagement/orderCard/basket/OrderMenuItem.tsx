import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderItem } from '@/api/contract/records/order';
import { Symbols } from '@/foundation/texts/Symbols';
import {
  getDiscountPercentLabel,
  getShowDishDiscountInline,
  getTotalItemPrice,
  getUnitItemPrice,
} from '@/orderEngine/prices';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderItemUserNote } from './OrderItemUserNote';

interface DiscountPercentProps extends Pick<TextProps, 'type' | 'testID'> {
  /** Nothing is rendered when it is missing or 0. */
  percent?: number | false | null;
  /** Follows other text on the same line. */
  isInline?: boolean;
}

const DiscountPercent = ({ percent, isInline, ...textProps }: DiscountPercentProps) => {
  if (!percent) return null;
  return (
    <Text {...textProps} color={Colors.content.dangerSecondary}>
      {(isInline ? Symbols.nbsp : '') + getDiscountPercentLabel(percent)}
    </Text>
  );
};

interface OptionProps {
  option: OrderItem;
  /** The discount is shown once for the whole order, and each price without it. */
  discountCapped: boolean;
  testID: string;
}

const { secondary } = Colors.content;

/** An option that the client chose for a dish. */
const Option = ({ option, discountCapped, testID }: OptionProps) => {
  const { amount = '?' } = option;
  const { discount_percent } = option.unit_item_price;
  const price = getUnitItemPrice(option, { isCappedDiscountOrder: discountCapped }).price_str;
  return (
    <View style={styles.line} testID={testID}>
      {(amount === '?' || amount > 1) && (
        <View style={styles.optionAmount}>
          <Text type="BodyMRegular" color={secondary} testID={getExtendedTestID(testID, 'amount')}>
            {amount}
          </Text>
          <Icon name="close" size={16} color={secondary} style={styles.times} />
        </View>
      )}
      <Text type="BodyMRegular" style={styles.optionName} testID={getExtendedTestID(testID, 'nameContainer')}>
        <Text
          type="BodyMRegular"
          color={secondary}
          intlId={$tk.components.OrderMenuItemOption.nameAndPrice}
          intlValues={{ name: option.name.value || Symbols.empty, price }}
        />
        <DiscountPercent type="BodyMRegular" percent={!discountCapped && discount_percent} isInline />
      </Text>
    </View>
  );
};

interface Props {
  menuItem: OrderItem;
  /** The discount is shown once for the whole order, and each price without it. */
  discountCapped: boolean;
  testID: string;
}

const ids = $tid.components.OrderItem;

/** Amounts above one are highlighted, because they are easily overlooked. */
const Amount = ({ amount = 0 }: { amount?: number }) => (
  <View style={styles.amountColumn}>
    <View style={[styles.amount, amount > 1 && styles.severalOfThem]}>
      <Text type="BodyLRegular" testID={ids.ItemAmount.amountText}>
        {amount || '?'}
      </Text>
    </View>
    <Icon name="close" size={12} />
  </View>
);

const Title = ({ menuItem, discountCapped }: Omit<Props, 'testID'>) => {
  const { amount = 0, name, options, unit_item_price } = menuItem;
  const unitPrice = getUnitItemPrice(menuItem, { isCappedDiscountOrder: discountCapped });
  const percent = !discountCapped && getShowDishDiscountInline(menuItem) && unit_item_price.discount_percent;
  return (
    <Text type="BodyLRegular">
      <Text type="BodyLRegular" testID={ids.ItemTitle.titleText}>
        {name.value || Symbols.empty}
      </Text>
      {(amount > 1 || options.length > 0) && (
        <Text type="BodyLRegular" testID={ids.baseItemPrice}>
          {` (${unitPrice.price_str})`}
        </Text>
      )}
      <DiscountPercent
        type="BodyLRegular"
        percent={percent}
        isInline
        testID={getExtendedTestID(ids.orderItemPrice, 'inlineDiscount')}
      />
    </Text>
  );
};

const TotalPrice = ({ menuItem, discountCapped }: Omit<Props, 'testID'>) => {
  const price = getTotalItemPrice(menuItem, { isCappedDiscountOrder: discountCapped });
  const isPercentHere = !discountCapped && !getShowDishDiscountInline(menuItem);
  const percent = isPercentHere && menuItem.unit_item_price.discount_percent;
  return (
    <View style={styles.price}>
      <Text type="BodyLRegular" testID={ids.orderItemPrice}>
        {price.price_str}
      </Text>
      {price.price_str_secondary_currency && (
        <Text type="BodyMRegular" testID={ids.orderItemPriceSecondaryCurrency}>
          {price.price_str_secondary_currency}
        </Text>
      )}
      <DiscountPercent
        type="BodyLRegular"
        percent={percent}
        testID={getExtendedTestID(ids.orderItemPrice, 'discount')}
      />
    </View>
  );
};

/** One dish of an order, with its amount, options, note and price. */
export const OrderMenuItem = memo(function OrderMenuItem({ menuItem, discountCapped, testID }: Props) {
  return (
    <View style={styles.row} testID={testID}>
      <Amount amount={menuItem.amount} />
      <View style={styles.name}>
        <Title menuItem={menuItem} discountCapped={discountCapped} />
        {menuItem.options.map((option, index) => (
          <Option
            key={`${option.user_basket_item_id}_${index}`}
            option={option}
            discountCapped={discountCapped}
            testID={getExtendedTestID(ids.orderItemOption, `${menuItem.menu_item_id}_${option.menu_item_id}`)}
          />
        ))}
        {menuItem.user_note && (
          <OrderItemUserNote note={menuItem.user_note} style={styles.note} testID={ids.ItemUserNote.userNote} />
        )}
      </View>
      <TotalPrice menuItem={menuItem} discountCapped={discountCapped} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', marginBottom: 24 },
  amountColumn: { flexDirection: 'row', alignItems: 'center', columnGap: 2, marginRight: 8 },
  // The same width for every digit, so that the names line up.
  amount: { minHeight: 24, minWidth: 26, alignItems: 'center', paddingHorizontal: 7, borderRadius: 4 },
  severalOfThem: { backgroundColor: Colors.bgActive.warningPrimary },
  // With a larger system font, the price moves below the name, which would otherwise break within its words and numbers.
  name: { flex: 1, minWidth: '45%', marginRight: 8 },
  note: { marginTop: 4 },
  price: { alignItems: 'flex-end', marginLeft: 'auto' },
  line: { flexDirection: 'row' },
  optionAmount: { flexDirection: 'row', alignItems: 'center', minHeight: 24, marginRight: 4 },
  times: { marginLeft: 4 },
  optionName: { flexShrink: 1 },
});
