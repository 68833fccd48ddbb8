/*
 * Provides the portrait menu as one screen per level: categories, the dishes of a category, and a
 * dish with its options. Pressing a category navigates with its id, and the lower screens take
 * their ids from the route through `useMenuParams`. Of the three, only the category screen calls
 * `useFreshMenu` itself, and it also clears the stored menu when it goes away. The `from`
 * parameter travels along to decide which source analytics gets.
 */
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { Symbols } from '@/foundation/texts/Symbols';
import { cleanupMenuManagementAction } from '@/rdx/menuManagement/actions';
import {
  selectMenuCategories,
  selectMenuCategoryById,
  selectMenuCategoryDishesByCategoryId,
} from '@/rdx/menuManagement/selectors/menu';
import type { MenuCategory } from '@/rdx/menuManagement/types';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectProviderInfoByProviderId } from '@/rdx/provider/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { AvailabilityDialog } from './availability/AvailabilityDialog';
import { getDishSource, getListSource } from './availability/sources';
import { useAvailabilityDialog } from './availability/useAvailabilityDialog';
import { CategoryList } from './CategoryList';
import { DishList } from './dishes/DishList';
import { DishWithOptions } from './dishes/DishWithOptions';
import { useDishChoice } from './dishes/useDishChoice';
import { MenuButtons } from './MenuButtons';
import { MenuFrame, useFreshMenu } from './MenuFrame';
import { useMenuParams } from './MenuParamList';
import { useNameInTitle } from './useNameInTitle';

const { MenuManagementDishList, MenuManagementCategoryList } = MenuManagementNavigation.Routes;

const titleTestID = $tid.navigation.landscapeCategory.title;

/** The categories as a screen of their own. */
export const PortraitCategoryScreen = () => {
  const dispatch = useDispatch();
  const { providerId } = useMenuParams();
  // There may be no provider, for instance while the id is still 0. The title hook then gets
  // undefined, and `intlTitle` is still set.
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, providerId);
  const navProps = {
    intlTitle: $tk.screens.Menu.title,
    titleComponent: useNameInTitle(provider?.provider_name, titleTestID),
    titleTestID,
    backBtnTestID: $tid.navigation.menuBackBtn,
  };
  const openCategory = useCallback(
    ({ id }: MenuCategory) => {
      // `providerId` must be passed on. If staff chose kitchen 7 and the account's first one is 3,
      // the dish list would otherwise fall back to 3. `getListSource` has no entry for the
      // category route, so the dish list reports 'MenuManagementCategory'.
      const params = { providerId, categoryId: id, from: MenuManagementCategoryList };
      dispatch(navigateAction({ appRoute: MenuManagementDishList, params }));
    },
    [dispatch, providerId],
  );
  useFreshMenu();
  // The outer function only returns the inner one, which is the cleanup for unmounting. Screens
  // opened on top leave this one mounted in the native stack, so the menu stays in the store for
  // them.
  useMount(() => () => void dispatch(cleanupMenuManagementAction()));
  return (
    <MenuFrame
      needsFreshMenu
      navProps={navProps}
      rightButtonComponent={MenuButtons}
      testID={$tid.screens.MenuManagement.view}
    >
      <CategoryList listItems={useSelector(selectMenuCategories)} onItemPress={openCategory} />
    </MenuFrame>
  );
};

/** The dishes of one category as a screen of their own. */
export const PortraitDishListScreen = () => {
  const { categoryId, from } = useMenuParams();
  const category = useSelectorWithArgs(selectMenuCategoryById, categoryId);
  const dishes = useSelectorWithArgs(selectMenuCategoryDishesByCategoryId, categoryId);
  // Coming from the search gives the source 'Search'. A missing `from` gives
  // 'MenuManagementCategory'.
  const { pressDish, dialogProps } = useDishChoice(MenuManagementDishList, getListSource(from));
  // `||` rather than `??`, because an empty name must be replaced by the symbol too. The spread
  // makes a copy, so the category in the store is not changed. An unknown category passes
  // undefined on.
  const navProps = {
    titleComponent: useNameInTitle(category && { ...category.name, value: category.name.value || Symbols.empty }),
    backBtnTestID: $tid.navigation.portrait.dishListBackBtn,
  };
  return (
    <MenuFrame navProps={navProps} rightButtonComponent={MenuButtons}>
      <DishList dishes={dishes} onItemPress={pressDish} />
      <AvailabilityDialog {...dialogProps} modalType={CommonModalType.BottomSheet} />
    </MenuFrame>
  );
};

/**
 * Needs no data, so it can live outside the component. The other two screens declare a `navProps`
 * of their own that shadows this one.
 */
const navProps = { backBtnTestID: $tid.navigation.portrait.dishListWithOptionsBackBtn };

/** One dish as a screen of its own. */
export const PortraitDishWithOptionsScreen = () => {
  const { dishId, from } = useMenuParams();
  // Here a press opens the dialog directly, without `useDishChoice`. A dish reached from the
  // search is reported as 'SearchDish', and one without a known origin as 'MenuManagementDish'.
  const { openDialog, dialogProps } = useAvailabilityDialog(getDishSource(from));
  return (
    <MenuFrame navProps={navProps} rightButtonComponent={MenuButtons}>
      <DishWithOptions dishId={dishId} onItemPress={openDialog} />
      <AvailabilityDialog {...dialogProps} modalType={CommonModalType.BottomSheet} />
    </MenuFrame>
  );
};
