/*
 * Shows a dish with its options in the landscape layout and wires each press to the availability
 * dialog. The dish ID comes from the route parameters, and `from` decides both the source given to
 * the dialog and the way back. Going back is an explicit navigation through the store instead of a
 * pop.
 */
import { useDispatch } from 'react-redux';
import { selectMenuDishById } from '@/rdx/menuManagement/selectors/menu';
import { HomeStackNavigation, MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { AvailabilityDialog } from '../availability/AvailabilityDialog';
import { getDishSource } from '../availability/sources';
import { useAvailabilityDialog } from '../availability/useAvailabilityDialog';
import { useMenuParams } from '../MenuParamList';
import { DishWithOptions } from './DishWithOptions';

const { MenuManagementNotAvailableItems } = MenuManagementNavigation.Routes;
const { MenuManagementLandscapeDishList } = MenuManagementNavigation.LandscapeCategoryListRoutes;

/** One dish, beside the categories. */
export const LandscapeDishWithOptions = () => {
  const dispatch = useDispatch();
  const { providerId, dishId, from } = useMenuParams();
  const { openDialog, dialogProps } = useAvailabilityDialog(getDishSource(from));
  // Undefined while the dish is not found. The back parameters then simply carry no category.
  const categoryId = useSelectorWithArgs(selectMenuDishById, dishId)?.parentId;
  // A dish opened from the list of unavailable items returns to that list, which is reached as a
  // nested screen of the menu stack. From any other place, such as the search, the way back leads
  // to the dish list, with `from` handed along so that the list can derive its source.
  const goBack = () => {
    if (from === MenuManagementNotAvailableItems) {
      const params = { screen: from, params: { providerId } };
      dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.MenuManagementStack, params }));
    } else {
      const params = { providerId, categoryId, from };
      dispatch(navigateAction({ appRoute: MenuManagementLandscapeDishList, params }));
    }
  };
  return (
    <>
      <PortraitNav hideShadow onNavigateBackPress={goBack} />
      <DishWithOptions dishId={dishId} onItemPress={openDialog} />
      <AvailabilityDialog {...dialogProps} modalType={CommonModalType.Dialog} />
    </>
  );
};
