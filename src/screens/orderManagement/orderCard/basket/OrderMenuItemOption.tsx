import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderItem } from '@/api/contract/records/order';
import { Symbols } from '@/foundation/texts/Symbols';
import { getUnitItemPrice } from '@/orderEngine/prices';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { DiscountPercent } from './DiscountPercent';
import { getPriceAsString } from './getPriceAsString';

interface Props {
  option: OrderItem;
  /** The discount is shown once for the whole order, and each price without it. */
  discountCapped: boolean;
  testID: string;
}

const { secondary } = Colors.content;

/** What the client chose with a dish. */
export const OrderMenuItemOption = memo(function OrderMenuItemOption({ option, discountCapped, testID }: Props) {
  const { amount = '?' } = option;
  const { discount_percent } = option.unit_item_price;
  const unitPrice = getUnitItemPrice(option, { isCappedDiscountOrder: discountCapped });
  const price = getPriceAsString(unitPrice, { showCurrency: true });
  return (
    <View style={styles.line} testID={testID}>
      {(amount === '?' || amount > 1) && (
        <View style={styles.amount}>
          <Text type="BodyMRegular" color={secondary} testID={getExtendedTestID(testID, 'amount')}>
            {amount}
          </Text>
          <Icon name="close" size={16} color={secondary} style={styles.times} />
        </View>
      )}
      <Text type="BodyMRegular" style={styles.name} testID={getExtendedTestID(testID, 'nameContainer')}>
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
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  amount: { flexDirection: 'row', alignItems: 'center', height: 24, marginRight: 4 },
  times: { marginLeft: 4 },
  name: { flexShrink: 1 },
});
