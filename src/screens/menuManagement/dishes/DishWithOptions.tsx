/*
 * Shows one dish as the header of a sectioned list, with its options below, one section for each
 * option group. The dish and the sections are both read from the store by the dish ID, so a change
 * of stock there redraws the header or the row concerned. The header and the option rows report
 * presses through the same `onItemPress`, and the parent decides what happens next. Nothing is
 * drawn while the ID matches no dish.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { Symbols } from '@/foundation/texts/Symbols';
import { touchables } from '@/platform/touchables';
import {
  type OptionGroupSection,
  selectMenuCategoryById,
  selectMenuDishById,
  selectMenuOptionsGroupedByOptionGroup,
} from '@/rdx/menuManagement/selectors/menu';
import type { MenuDish, MenuOption } from '@/rdx/menuManagement/types';
import { isInStock } from '@/rdx/menuManagement/types/availability';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { MenuItem } from '../availability/useAvailabilityDialog';
import { MenuSectionList } from '../MenuSectionList';
import { DishListItem } from './DishListItem';

const Touchable = touchables.dimming;
const ids = $tid.screens.MenuManagement;

interface Props {
  dishId?: number;
  /**
   * Gets either the dish from the header or one of its options, so the handler has to cope with
   * both kinds.
   */
  onItemPress(item: MenuItem): void;
}

/**
 * Serves both the category name above the dish and the option group names, which keeps the two in
 * one style. `text` may be undefined, in which case the line stays empty.
 */
const SmallHeading = ({ text }: { text?: string }) => (
  <Text type="BodyMRegular" color={Colors.content.secondary} style={styles.smallHeading}>
    {text}
  </Text>
);

/**
 * Finds the category through the parent ID of the dish, not through a route parameter, so the
 * heading is right from wherever the dish was opened. A category that is not found, or has an
 * empty name, shows `Symbols.empty`.
 */
const Head = ({ dish, onItemPress }: Pick<Props, 'onItemPress'> & { dish: MenuDish }) => {
  const category = useSelectorWithArgs(selectMenuCategoryById, dish.parentId);
  const color = isInStock(dish) ? Colors.content.primary : Colors.content.dangerPrimary;
  const testID = getIndexTestID(ids.DishListWithOptions, dish.id);
  return (
    <View>
      <SmallHeading text={category?.name.value || Symbols.empty} />
      <Touchable role="button" testID={testID} onPress={() => onItemPress(dish)} style={styles.dish}>
        <Icon name={isInStock(dish) ? 'eye' : 'eye-crossed'} size={19} color={color} />
        <Text type="BodyMAccent" color={color} style={styles.dishName} testID={getExtendedTestID(testID, 'text')}>
          {dish.name.value || Symbols.empty}
        </Text>
      </Touchable>
    </View>
  );
};

/**
 * List keys have to be strings, while option IDs are numbers.
 */
const keyExtractor = ({ id }: MenuOption) => String(id);

const renderSectionHeader = ({ section }: { section: OptionGroupSection }) => (
  <View style={styles.group}>
    <SmallHeading text={section.optionGroup.name.value} />
  </View>
);

/** A dish and its options. Staff can change the availability of each. */
export const DishWithOptions = ({ dishId, onItemPress }: Props) => {
  const dish = useSelectorWithArgs(selectMenuDishById, dishId);
  const sections = useSelectorWithArgs(selectMenuOptionsGroupedByOptionGroup, dishId);
  // Keeps its identity until `onItemPress` changes, so that a redraw of this component alone
  // doesn't give the list a new render function.
  const renderItem = useCallback(
    ({ item }: { item: MenuOption }) => (
      <DishListItem item={item} onPress={onItemPress} testID={getIndexTestID(ids.DishOption, item.id)} />
    ),
    [onItemPress],
  );
  // Has to come after the hooks above, since React needs the same hooks to run on every render,
  // with or without a dish.
  if (!dish) return null;
  return (
    <MenuSectionList
      sections={sections}
      keyExtractor={keyExtractor}
      renderItem={renderItem}
      renderSectionHeader={renderSectionHeader}
      ListHeaderComponent={<Head dish={dish} onItemPress={onItemPress} />}
      testID={ids.DishListWithOptions}
    />
  );
};

const styles = StyleSheet.create({
  smallHeading: { fontSize: 14 },
  dish: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  dishName: { flexShrink: 1 },
  group: { marginTop: 24 },
});
