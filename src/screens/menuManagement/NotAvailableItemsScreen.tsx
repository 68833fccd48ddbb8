/*
 * Lists the unavailable items under their categories and lets staff change them in a dialog. The
 * rows come from a store selector, so the list follows the menu data. `useDishChoice` supplies
 * both the press handler of the rows and the properties of the dialog, which ties a pressed row to
 * the dialog rendered beside the list.
 */
import { useCallback } from 'react';
import {
  type NotAvailableItem,
  selectNotAvailableItemsGroupedByCategory,
} from '@/rdx/menuManagement/selectors/notAvailableItems';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { IconButton } from '@/screens/generic/IconButton';
import { getIndexTestID } from '@/screens/generic/testIds';
import { useNavigateBack } from '@/screens/generic/useNavigateBack';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { AvailabilityDialog } from './availability/AvailabilityDialog';
import { CategoryHeading } from './CategoryHeading';
import { DishListItem } from './dishes/DishListItem';
import { useDishChoice } from './dishes/useDishChoice';
import { SearchButton } from './MenuButtons';
import { MenuFrame, useFreshMenu } from './MenuFrame';
import { MenuSectionList } from './MenuSectionList';

const { MenuManagementNotAvailableItems } = MenuManagementNavigation.Routes;
const listId = $tid.screens.MenuManagement.DishList;

/**
 * Defined outside the screen to keep one identity. A component created during each render would be
 * a new type to React, which would then mount the button again.
 */
const CloseButton = () => (
  <IconButton
    name="close"
    label={$tk.global.actions.close}
    testID={$tid.navigation.notAvailableItemsBackBtn}
    onPress={useNavigateBack()}
  />
);

const navProps = {
  intlTitle: $tk.components.MenuManagementHeader.soldOutAndHiddenTitle,
  titleTestID: $tid.navigation.landscapeCategory.title,
  leftButtonComponent: CloseButton,
};

const keyExtractor = ({ dish }: NotAvailableItem) => String(dish.id);

/** All items that clients cannot order at present. Staff can make them available again here. */
export const NotAvailableItemsScreen = () => {
  const sections = useSelectorWithArgs(selectNotAvailableItemsGroupedByCategory, false);
  // The analytics source is fixed here, whereas `PortraitDishListScreen` derives its own from the
  // screen that staff came from.
  const { pressDish, dialogProps } = useDishChoice(MenuManagementNotAvailableItems, 'NotAvailableItems');
  // Stays the same function until `pressDish` changes, so a render of the screen alone gives the
  // list no new `renderItem`.
  const renderItem = useCallback(
    ({ item }: { item: NotAvailableItem }) => (
      <DishListItem
        item={item.dish}
        categoryId={item.categoryId}
        onPress={pressDish}
        notAvailableOptions={item.notAvailableOptions}
        testID={getIndexTestID(listId, item.dish.id)}
      />
    ),
    [pressDish],
  );
  // The flag below follows the sections: with three of them it is false, and it turns true when
  // the last listed item becomes available again.
  useFreshMenu();
  // An empty list must not come from an outdated menu.
  const needsFreshMenu = sections.length === 0;
  return (
    <MenuFrame navProps={navProps} rightButtonComponent={SearchButton} needsFreshMenu={needsFreshMenu}>
      <MenuSectionList
        sections={sections}
        keyExtractor={keyExtractor}
        renderItem={renderItem}
        renderSectionHeader={CategoryHeading}
        testID={listId}
      />
      <AvailabilityDialog {...dialogProps} />
    </MenuFrame>
  );
};
