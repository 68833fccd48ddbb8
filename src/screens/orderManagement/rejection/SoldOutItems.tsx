import type { OrderItem } from '@/api/contract/records/order';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CheckboxList } from './CheckboxList';
import { CheckboxListItem } from './CheckboxListItem';

interface Props {
  items: readonly OrderItem[] | null;
  /** Ids of the ticked menu items. */
  selection: ReadonlySet<number>;
  onSelect(menuItemId: number, isTicked: boolean): void;
  promptTestID: string;
}

/** The dishes of an order, to tick those that are sold out. */
export const SoldOutItems = ({ items, selection, onSelect, promptTestID }: Props) => (
  <>
    <Text
      type="BodyMRegular"
      color={Colors.content.secondary}
      intlId={$tk.screens.CancelOrder.outOfStockModalDescription}
      testID={promptTestID}
    />
    <CheckboxList useSeparator>
      {items?.map(
        ({ menu_item_id, name }) =>
          menu_item_id !== undefined && (
            <CheckboxListItem
              key={menu_item_id}
              reversed
              id={menu_item_id}
              value={selection.has(menu_item_id)}
              label={getLocalisedStringValueOrEmpty(name)}
              onValueChange={onSelect}
              textType="BodyMRegular"
            />
          ),
      )}
    </CheckboxList>
  </>
);
