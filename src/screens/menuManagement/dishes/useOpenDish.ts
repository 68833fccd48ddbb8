import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { setSelectedCategoryIdAction } from '@/rdx/menuManagement/actions';
import { MenuManagementNavigation, type RouteName } from '@/rdx/navigation/routes';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { type MenuNavigation, useMenuParams } from '../MenuParamList';

const { MenuManagementCategoryList, MenuManagementDishWithOptions, MenuManagementItemSearch } =
  MenuManagementNavigation.Routes;
const { MenuManagementLandscapeDishWithOptions } = MenuManagementNavigation.LandscapeCategoryListRoutes;

interface DishPlace {
  dishId: number;
  /** Is the chosen one from now on, where the categories stand beside the dishes. */
  categoryId?: number;
}

/** Opens a dish together with its options. `from` is the screen that asks for it. */
export const useOpenDish = (from: RouteName) => {
  const dispatch = useDispatch();
  const navigation = useNavigation<MenuNavigation>();
  const isLandscape = useIsAppContentOrientationLandscape();
  const { providerId } = useMenuParams();
  return useCallback(
    ({ dishId, categoryId }: DishPlace) => {
      const params = { providerId, dishId, from };
      if (isLandscape) {
        dispatch(setSelectedCategoryIdAction(categoryId));
        const pane = { screen: MenuManagementLandscapeDishWithOptions, params, pop: true } as const;
        navigation.popTo(MenuManagementCategoryList, { providerId, ...pane });
      } else if (from === MenuManagementItemSearch) {
        // The way back leads past a search that has done its work.
        navigation.replace(MenuManagementDishWithOptions, params);
      } else {
        navigation.navigate(MenuManagementDishWithOptions, params);
      }
    },
    [dispatch, navigation, isLandscape, providerId, from],
  );
};
