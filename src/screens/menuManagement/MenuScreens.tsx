import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type PropsWithChildren, useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { FocusArea } from '@/platform/focusArea';
import { cleanupMenuManagementAction } from '@/rdx/menuManagement/actions';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import {
  defaultNativeStackScreenOptions,
  NativeStackScreenAnimation,
  NativeStackScreenPresentation,
} from '@/screens/generic/stackOptions';
import { LandscapeCategoryScreen } from './LandscapeCategoryScreen';
import type { MenuParamList } from './MenuParamList';
import { NotAvailableItemsScreen } from './NotAvailableItemsScreen';
import { PortraitCategoryScreen, PortraitDishListScreen, PortraitDishWithOptionsScreen } from './PortraitMenuScreens';
import { SearchScreen } from './search/SearchScreen';

const { Navigator, Screen } = createNativeStackNavigator<MenuParamList>();
const { Routes } = MenuManagementNavigation;

/** A group account chooses the kitchen whose menu it wants to see. */
const MenuProviderListScreen = () => {
  const dispatch = useDispatch();
  const open = useCallback(
    (params: { providerId: number }) => {
      // The menu of the kitchen before it must not show under its name.
      dispatch(cleanupMenuManagementAction());
      dispatch(navigateAction({ appRoute: Routes.MenuManagementCategoryList, params }));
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

/** The search lets the screen below it shine through, and keeps the focus to itself. */
const ScreenReach = ({ children }: PropsWithChildren) => (
  <FocusArea isOpen={useIsFocused()} style={styles.reach}>
    {children}
  </FocusArea>
);

const navigatorProps = {
  initialRouteName: Routes.MenuManagementProvidersList,
  screenOptions: defaultNativeStackScreenOptions,
  screenLayout: (props: PropsWithChildren) => <ScreenReach {...props} />,
};
const risingFromBelow = { animation: NativeStackScreenAnimation.slide_from_bottom };
const overTheMenu = { animation: NativeStackScreenAnimation.none, contentStyle: { backgroundColor: 'transparent' } };

const { containedTransparentModal, transparentModal } = NativeStackScreenPresentation;

/** In landscape, the categories and the dishes of one of them stand side by side; upright, each level is a screen. */
const MenuLayout = ({ isLandscape }: { isLandscape: boolean }) => (
  <Navigator {...navigatorProps}>
    <Screen name={Routes.MenuManagementProvidersList} component={MenuProviderListScreen} />
    <Screen
      name={Routes.MenuManagementCategoryList}
      component={isLandscape ? LandscapeCategoryScreen : PortraitCategoryScreen}
    />
    {!isLandscape && (
      <>
        <Screen name={Routes.MenuManagementDishList} component={PortraitDishListScreen} />
        <Screen name={Routes.MenuManagementDishWithOptions} component={PortraitDishWithOptionsScreen} />
      </>
    )}
    <Screen
      name={Routes.MenuManagementNotAvailableItems}
      component={NotAvailableItemsScreen}
      options={risingFromBelow}
    />
    <Screen
      name={Routes.MenuManagementItemSearch}
      component={SearchScreen}
      options={{ ...overTheMenu, presentation: isLandscape ? containedTransparentModal : transparentModal }}
    />
  </Navigator>
);

/** All screens of the menu. */
export const MenuScreens = () => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <ScreenLayout>
      {/* Each layout has a navigator of its own. */}
      <MenuLayout key={String(isLandscape)} isLandscape={isLandscape} />
    </ScreenLayout>
  );
};

const styles = StyleSheet.create({
  reach: { flex: 1 },
});
