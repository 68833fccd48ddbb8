/*
 * Shows the categories of one kitchen and opens the dish list for the one that is pressed. The
 * provider id from the route selects the name in the title and is handed on to the next screen.
 * The mounted screen also bounds the life of the menu data: it calls `useFreshMenu` while rendered
 * and empties the store on leaving.
 */
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { cleanupMenuManagementAction } from '@/rdx/menuManagement/actions';
import { selectMenuCategories } from '@/rdx/menuManagement/selectors/menu';
import type { MenuCategory } from '@/rdx/menuManagement/types';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectProviderInfoByProviderId } from '@/rdx/provider/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { MenuButtons } from '../MenuButtons';
import { MenuFrame, useFreshMenu } from '../MenuFrame';
import { useMenuParams } from '../MenuParamList';
import { useNameInTitle } from '../useNameInTitle';
import { CategoryList } from './CategoryList';

/**
 * Renamed to `from` so that it fits the shorthand in the parameters below, where it tells the dish
 * list where staff came from.
 */
const { MenuManagementDishList, MenuManagementCategoryList: from } = MenuManagementNavigation.Routes;

const titleTestID = $tid.navigation.landscapeCategory.title;

/** The categories as a screen of their own. */
export const PortraitCategoryScreen = () => {
  const dispatch = useDispatch();
  const { providerId } = useMenuParams();
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, providerId);
  const navProps = {
    intlTitle: $tk.screens.Menu.title,
    titleComponent: useNameInTitle(provider?.provider_name, titleTestID),
    titleTestID,
    backBtnTestID: $tid.navigation.menuBackBtn,
  };
  // Depends on `providerId`, because a stale callback would open the dishes under the kitchen
  // chosen before.
  const openCategory = useCallback(
    ({ id }: MenuCategory) => {
      dispatch(navigateAction({ appRoute: MenuManagementDishList, params: { providerId, categoryId: id, from } }));
    },
    [dispatch, providerId],
  );
  useFreshMenu();
  // `void` drops the action that `dispatch` returns, so the cleanup function returns nothing.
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
