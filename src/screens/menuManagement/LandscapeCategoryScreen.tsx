import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { setSelectedCategoryIdAction } from '@/rdx/menuManagement/actions';
import {
  selectMenuCategories,
  selectMenuCategoryDishesByCategoryId,
  selectMenuDishById,
  selectSelectedCategoryId,
} from '@/rdx/menuManagement/selectors/menu';
import type { MenuCategory } from '@/rdx/menuManagement/types';
import { HomeStackNavigation, MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectIsDarkKitchenMode, selectProviderInfoByProviderId } from '@/rdx/provider/selectors';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Colors } from '@/uikit/tokens/Colors';
import { AvailabilityDialog } from './availability/AvailabilityDialog';
import { getDishSource, getListSource } from './availability/sources';
import { useAvailabilityDialog } from './availability/useAvailabilityDialog';
import { CategoryList } from './CategoryList';
import { DishList } from './dishes/DishList';
import { DishWithOptions } from './dishes/DishWithOptions';
import { useDishChoice } from './dishes/useDishChoice';
import { MenuButtons } from './MenuButtons';
import { MenuFrame, useFreshMenu } from './MenuFrame';
import { type MenuParamList, useMenuParams } from './MenuParamList';
import { useNameInTitle } from './useNameInTitle';

const { Navigator, Screen } = createNativeStackNavigator<MenuParamList>();
const { MenuManagementNotAvailableItems, MenuManagementProvidersList } = MenuManagementNavigation.Routes;
const { MenuManagementLandscapeDishList, MenuManagementLandscapeDishWithOptions } =
  MenuManagementNavigation.LandscapeCategoryListRoutes;
const { MenuManagementStack, OrderManagementStack } = HomeStackNavigation.Routes;

/** The dishes of the selected category. */
const LandscapeDishList = () => {
  const dishes = useSelectorWithArgs(selectMenuCategoryDishesByCategoryId, useSelector(selectSelectedCategoryId));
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

/** One dish, beside the categories. */
const LandscapeDishWithOptions = () => {
  const dispatch = useDispatch();
  const { providerId, dishId, from } = useMenuParams();
  const { openDialog, dialogProps } = useAvailabilityDialog(getDishSource(from));
  const categoryId = useSelectorWithArgs(selectMenuDishById, dishId)?.parentId;
  const goBack = () => {
    if (from === MenuManagementNotAvailableItems) {
      const params = { screen: from, params: { providerId } };
      dispatch(navigateAction({ appRoute: MenuManagementStack, params }));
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

const providerList = { appRoute: MenuManagementStack, params: { screen: MenuManagementProvidersList } };

const CategoryPane = () => {
  const dispatch = useDispatch();
  const { providerId } = useMenuParams();
  const categories = useSelector(selectMenuCategories);
  const selectedId = useSelector(selectSelectedCategoryId);
  const firstId = categories[0]?.id;
  useEffect(() => {
    if (!selectedId && firstId) dispatch(setSelectedCategoryIdAction(firstId));
  }, [dispatch, selectedId, firstId]);
  const select = useCallback(
    ({ id }: MenuCategory) => {
      dispatch(setSelectedCategoryIdAction(id));
      // The right pane may show a single dish at the moment.
      const params = { categoryId: id, providerId };
      dispatch(navigateAction({ appRoute: MenuManagementLandscapeDishList, params }));
    },
    [dispatch, providerId],
  );
  return (
    <View style={styles.categories}>
      <CategoryList
        listItems={categories}
        onItemPress={select}
        backgroundColor={Colors.layer.floor0Grouped}
        selectedCategoryId={selectedId}
      />
    </View>
  );
};

/** The categories at the left; at the right the dishes of the chosen one, or one dish with its options. */
export const LandscapeCategoryScreen = () => {
  const dispatch = useDispatch();
  const { providerId } = useMenuParams();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, providerId);
  const providerName = useNameInTitle(provider?.provider_name, $tid.navigation.landscapeCategory.title);
  const navProps = {
    intlTitle: $tk.screens.Menu.title,
    titleComponent: isGroupAccount ? providerName : undefined,
    titleTestID: $tid.navigation.landscapeCategory.title,
    backBtnTestID: $tid.navigation.menuBackBtn,
    onNavigateBackPress: () =>
      void dispatch(navigateAction(isGroupAccount ? providerList : { appRoute: OrderManagementStack })),
  };
  useFreshMenu();
  return (
    <MenuFrame needsFreshMenu navProps={navProps} rightButtonComponent={MenuButtons}>
      <View style={styles.panes} testID={$tid.screens.MenuManagement.view}>
        <CategoryPane />
        <View style={styles.dishes}>
          <Navigator initialRouteName={MenuManagementLandscapeDishList} screenOptions={defaultNativeStackScreenOptions}>
            <Screen
              name={MenuManagementLandscapeDishList}
              component={LandscapeDishList}
              initialParams={{ providerId }}
            />
            <Screen name={MenuManagementLandscapeDishWithOptions} component={LandscapeDishWithOptions} />
          </Navigator>
        </View>
      </View>
    </MenuFrame>
  );
};

const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row' },
  categories: { width: 360 },
  dishes: { flex: 1 },
});
