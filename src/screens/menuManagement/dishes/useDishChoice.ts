import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { setSelectedCategoryIdAction } from '@/rdx/menuManagement/actions';
import type { MenuDish } from '@/rdx/menuManagement/types';
import { MenuManagementNavigation, type RouteName } from '@/rdx/navigation/routes';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import type { MenuManagementSource } from '../availability/sources';
import { useAvailabilityDialog } from '../availability/useAvailabilityDialog';
import { type MenuNavigation, useMenuParams } from '../MenuParamList';

const { MenuManagementCategoryList, MenuManagementDishWithOptions, MenuManagementItemSearch } =
  MenuManagementNavigation.Routes;
const { MenuManagementLandscapeDishWithOptions } = MenuManagementNavigation.LandscapeCategoryListRoutes;

/** Opens a dish together with its options. `from` is the current screen. */
const useOpenDish = (from: RouteName) => {
  const dispatch = useDispatch();
  const navigation = useNavigation<MenuNavigation>();
  const isLandscape = useIsAppContentOrientationLandscape();
  const { providerId } = useMenuParams();
  return useCallback(
    (dishId: number, categoryId: number | undefined) => {
      const params = { providerId, dishId, from };
      if (isLandscape) {
        if (categoryId) dispatch(setSelectedCategoryIdAction(categoryId));
        const pane = { screen: MenuManagementLandscapeDishWithOptions, params, pop: true } as const;
        navigation.popTo(MenuManagementCategoryList, { providerId, ...pane });
      } else if (from === MenuManagementItemSearch) {
        // Replaces the search, so that the back button doesn't return to it.
        navigation.replace(MenuManagementDishWithOptions, params);
      } else {
        navigation.navigate(MenuManagementDishWithOptions, params);
      }
    },
    [dispatch, navigation, isLandscape, providerId, from],
  );
};

/**
 * Handles a press on a dish: a dish with options opens, for any other the availability dialog does. Lists that cover the whole
 * menu also pass the category of the dish, which becomes the selected one.
 */
export const useDishChoice = (route: RouteName, source: MenuManagementSource) => {
  const { openDialog, dialogProps } = useAvailabilityDialog(source);
  const openDish = useOpenDish(route);
  const pressDish = useCallback(
    (dish: MenuDish, categoryId?: number) => {
      if (dish.option_groups.length > 0) openDish(dish.id, categoryId);
      else openDialog(dish);
    },
    [openDish, openDialog],
  );
  return { pressDish, dialogProps };
};
