import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { cleanupMenuManagementAction } from '@/rdx/menuManagement/actions';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';

const { MenuManagementCategoryList } = MenuManagementNavigation.Routes;

/** A group account chooses the kitchen whose menu it wants to see. */
export const MenuProviderListScreen = () => {
  const dispatch = useDispatch();
  const open = useCallback(
    (params: { providerId: number }) => {
      // The menu of the kitchen before it must not show under its name.
      dispatch(cleanupMenuManagementAction());
      dispatch(navigateAction({ appRoute: MenuManagementCategoryList, params }));
    },
    [dispatch],
  );
  return (
    <ProviderListScreen
      titleIntlId={$tk.screens.Menu.title}
      errorIntlId={$tk.errors.MenuManagement.noData}
      onNavigatePress={open}
    />
  );
};
