/*
 * Draws one pressable row for a dish or an option, coloured and marked by whether the item is in
 * stock. An in-stock item with options that cannot be ordered lists those options below its name,
 * in place of its own eye icon. A press hands the item and its optional category back to the
 * caller, so one handler can serve a whole list. The exported component is memoised and compares
 * props by identity, so it only saves work while callers keep the item, handler and options array
 * references stable.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import { Symbols } from '@/foundation/texts/Symbols';
import { touchables } from '@/platform/touchables';
import type { MenuDish, MenuOption } from '@/rdx/menuManagement/types';
import { isInStock } from '@/rdx/menuManagement/types/availability';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const Touchable = touchables.dimming;
const danger = Colors.content.dangerPrimary;

interface Props<Item> {
  item: Item;
  /** The category of the dish. Only set in lists that cover the whole menu. */
  categoryId?: number;
  /**
   * Receives the same object that was passed as `item`. `categoryId` is undefined where the list
   * gave none.
   */
  onPress(item: Item, categoryId?: number): void;
  /** The options of the dish that clients cannot order at present. */
  notAvailableOptions?: LocalisedString[];
  testID: string;
}

/**
 * Takes no availability flag, because only options already known to be missing get here. That is
 * why the icon and colour are fixed.
 */
const MissingOption = ({ name }: { name: LocalisedString }) => (
  <View style={styles.option}>
    <Icon name="eye-crossed" size={15} color={danger} />
    <Text color={danger} style={styles.optionName}>
      {name.value || Symbols.empty}
    </Text>
  </View>
);

/**
 * Generic over the item, so that a list of dishes gets a handler typed for dishes and a list of
 * options one typed for options.
 */
const DishRow = <Item extends MenuDish | MenuOption>(props: Props<Item>) => {
  const { item, categoryId, onPress, notAvailableOptions = [], testID } = props;
  const { id, name } = item;
  const isAvailable = isInStock(item);
  const color = isAvailable ? Colors.content.primary : danger;
  // An item that is out of stock hides its missing options, as none of them matters then. With two
  // missing options, an in-stock dish shows no eye but two crossed-out lines, while an
  // out-of-stock dish shows a single crossed eye and no lines.
  const missing = isAvailable ? notAvailableOptions : [];
  return (
    <Touchable role="button" testID={testID} onPress={() => onPress(item, categoryId)} style={styles.row}>
      <View style={styles.content}>
        <View style={styles.title}>
          {missing.length === 0 && <Icon name={isAvailable ? 'eye' : 'eye-crossed'} size={19} color={color} />}
          <Text type="BodyMRegular" color={color} style={styles.name} testID={getExtendedTestID(testID, 'text')}>
            {name.value || Symbols.empty}
          </Text>
        </View>
        {missing.length > 0 && (
          <View testID={`expanded-item-${id}`}>
            {missing.map((option, index) => (
              <MissingOption key={index} name={option} />
            ))}
          </View>
        )}
      </View>
      {'option_groups' in item && item.option_groups.length > 0 && (
        <Icon
          name="chevron-right"
          size={24}
          color={Colors.content.tertiary}
          testID={getIndexTestID($tid.screens.MenuManagement.DishOptionsIcon, id)}
        />
      )}
    </Touchable>
  );
};

/** A dish or an option, and whether clients can order it. */
export const DishListItem = memo(DishRow) as typeof DishRow;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 15,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border.separator,
  },
  content: { flexShrink: 1, maxWidth: '83%' },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4 },
  optionName: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
});
