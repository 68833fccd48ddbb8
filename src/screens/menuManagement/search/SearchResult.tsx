/*
 * Draws one search hit, either a dish alone or a dish with the option that matched. Dish and
 * option are coloured separately, each by its own stock. A press always concerns the dish, even
 * when an option was found, and also passes the dish's category. The component is memoised, so a
 * row is skipped on redraw while its `row` object and `onPress` stay the same.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Symbols } from '@/foundation/texts/Symbols';
import { touchables } from '@/platform/touchables';
import type { MenuSearchRow } from '@/rdx/menuManagement/selectors/search';
import type { MenuDish, MenuOption } from '@/rdx/menuManagement/types';
import { isInStock } from '@/rdx/menuManagement/types/availability';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const Touchable = touchables.dimming;
const { content } = Colors;

/**
 * Smaller than the line of the dish and in a secondary colour while in stock, so the dish remains
 * the main text. Out of stock, the icon and the name use two different shades of danger.
 */
const FoundOption = ({ option }: { option: MenuOption }) => {
  const isAvailable = isInStock(option);
  return (
    <View style={styles.line}>
      <Icon
        name={isAvailable ? 'eye' : 'eye-crossed'}
        size={15}
        color={isAvailable ? content.secondary : content.dangerSecondary}
      />
      <Text
        type="BodyMRegular"
        color={isAvailable ? content.secondary : content.dangerPrimary}
        style={styles.optionName}
      >
        {option.name.value || Symbols.empty}
      </Text>
    </View>
  );
};

interface Props {
  row: MenuSearchRow;
  /**
   * The category matters because the hits cover the whole menu: in landscape, opening a dish also
   * selects its category.
   */
  onPress(dish: MenuDish, categoryId?: number): void;
}

/** A dish, or a dish with the option that was found. */
export const SearchResult = memo(function SearchResult({ row: { dish, option }, onPress }: Props) {
  // Depends on the dish only. A dish in stock keeps its primary colour even if the found option
  // below it is out of stock. With an option present, the dish's own eye is left out, so the row
  // has one eye, which belongs to the option.
  const color = isInStock(dish) ? content.primary : content.dangerPrimary;
  // Built from the dish ID alone, so two rows for different options of the same dish would carry
  // the same test ID.
  const testID = getIndexTestID($tid.components.SearchResultList.resultList, dish.id);
  return (
    <Touchable role="button" testID={testID} onPress={() => onPress(dish, dish.parentId)} style={styles.row}>
      <View style={styles.texts}>
        <View style={styles.line}>
          {!option && <Icon name={isInStock(dish) ? 'eye' : 'eye-crossed'} size={19} color={color} />}
          <Text type="BodyMRegular" color={color} style={styles.name} testID={getExtendedTestID(testID, 'text')}>
            {dish.name.value || Symbols.empty}
          </Text>
        </View>
        {option && <FoundOption option={option} />}
      </View>
      {dish.option_groups.length > 0 && (
        <Icon
          name="chevron-right"
          size={24}
          testID={getIndexTestID($tid.screens.MenuManagement.Search.DishOptionsIcon, dish.id)}
        />
      )}
    </Touchable>
  );
});

/**
 * Shrinking is allowed for the texts and the names in them, so that a long name gives way to the
 * chevron instead of pushing it out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 15,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border.separator,
  },
  texts: { flexShrink: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  optionName: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
});
