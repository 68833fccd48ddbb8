/*
 * Shows the dishes of the category named in the route parameters, with the category's name as the
 * title. `useDishChoice` turns a press into either a navigation to the dish or an opened dialog,
 * which appears here as a bottom sheet. The landscape counterpart reads the selected category from
 * the store instead.
 */
import { Symbols } from '@/foundation/texts/Symbols';
import { selectMenuCategoryById, selectMenuCategoryDishesByCategoryId } from '@/rdx/menuManagement/selectors/menu';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { AvailabilityDialog } from '../availability/AvailabilityDialog';
import { getListSource } from '../availability/sources';
import { MenuButtons } from '../MenuButtons';
import { MenuFrame } from '../MenuFrame';
import { useMenuParams } from '../MenuParamList';
import { useNameInTitle } from '../useNameInTitle';
import { DishList } from './DishList';
import { useDishChoice } from './useDishChoice';

/** The dishes of one category as a screen of their own. */
export const PortraitDishListScreen = () => {
  const { categoryId, from } = useMenuParams();
  const category = useSelectorWithArgs(selectMenuCategoryById, categoryId);
  const dishes = useSelectorWithArgs(selectMenuCategoryDishesByCategoryId, categoryId);
  // This route becomes the `from` of a dish opened here. As it is not the search route, the dish
  // is put on top in portrait and this list stays below it.
  const { pressDish, dialogProps } = useDishChoice(
    MenuManagementNavigation.Routes.MenuManagementDishList,
    getListSource(from),
  );
  // The name is copied with a replaced `value`, so the object in the store stays untouched and an
  // empty name still gives a title. Without a category, undefined goes to the hook, which has to
  // be called either way.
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
