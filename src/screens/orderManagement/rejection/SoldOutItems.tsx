import type { OrderItem } from '@/api/contract/records/order';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CheckboxList } from './CheckboxList';
import { CheckboxListItem } from './CheckboxListItem';

export interface SoldOutItemsProps {
  orderItems: readonly OrderItem[] | null;
  /** Ids of the ticked menu items. */
  orderItemsSelection: ReadonlySet<number>;
  onOrderItemSelected(menuItemId: number, isTicked: boolean): void;
}

/** The dishes of an order, to tick those that are sold out. */
export const SoldOutItems = (props: SoldOutItemsProps & { promptTestID: string }) => (
  <>
    <Text
      type="BodyMRegular"
      color={Colors.content.secondary}
      intlId={$tk.screens.CancelOrder.outOfStockModalDescription}
      testID={props.promptTestID}
    />
    <CheckboxList useSeparator>
      {props.orderItems?.map(({ menu_item_id, name }) => (
        <CheckboxListItem
          key={menu_item_id}
          reversed
          id={menu_item_id}
          value={props.orderItemsSelection.has(menu_item_id)}
          label={getLocalisedStringValueOrEmpty(name)}
          onValueChange={props.onOrderItemSelected}
          textType="BodyMRegular"
        />
      ))}
    </CheckboxList>
  </>
);
