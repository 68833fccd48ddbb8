/*
 * Lists the dishes of the category selected in the store, with the availability dialog next to the
 * list. Selecting another category therefore changes the dishes without any navigation.
 * `useDishChoice` supplies both the press handler and the dialog's props, which must come from the
 * same call for a press to open this dialog.
 */
import { useSelector } from 'react-redux';
import { selectMenuCategoryDishesByCategoryId, selectSelectedCategoryId } from '@/rdx/menuManagement/selectors/menu';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { AvailabilityDialog } from '../availability/AvailabilityDialog';
import { getListSource } from '../availability/sources';
import { useMenuParams } from '../MenuParamList';
import { DishList } from './DishList';
import { useDishChoice } from './useDishChoice';

const { MenuManagementLandscapeDishList } = MenuManagementNavigation.LandscapeCategoryListRoutes;

/** The dishes of the category that is chosen beside them. */
export const LandscapeDishList = () => {
  const dishes = useSelectorWithArgs(selectMenuCategoryDishesByCategoryId, useSelector(selectSelectedCategoryId));
  // The route is passed on as `from` when a dish opens, so its back button can tell where it was
  // opened. The source is derived from this screen's own `from`.
  const { pressDish, dialogProps } = useDishChoice(
    MenuManagementLandscapeDishList,
    getListSource(useMenuParams().from),
  );
  return (
    <>
      <DishList dishes={dishes} onItemPress={pressDish} />
      <AvailabilityDialog {...dialogProps} modalType={CommonModalType.Dialog} />
    </>
  );
};
