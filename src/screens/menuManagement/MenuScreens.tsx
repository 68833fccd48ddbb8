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

/** Lets a group account choose the kitchen whose menu it wants to see. */
const MenuProviderListScreen = () => {
  const dispatch = useDispatch();
  const open = useCallback(
    (params: { providerId: number }) => {
      // Otherwise the menu of the previous kitchen would be shown under the name of the new one.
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

/** The screen below the transparent search stays visible, but must not take the focus. */
const ScreenFocusArea = ({ children }: PropsWithChildren) => (
  <FocusArea isOpen={useIsFocused()} style={styles.focusArea}>
    {children}
  </FocusArea>
);

const navigatorProps = {
  initialRouteName: Routes.MenuManagementProvidersList,
  screenOptions: defaultNativeStackScreenOptions,
  screenLayout: (props: PropsWithChildren) => <ScreenFocusArea {...props} />,
};
const risingFromBelow = { animation: NativeStackScreenAnimation.slide_from_bottom };
const overTheMenu = { animation: NativeStackScreenAnimation.none, contentStyle: { backgroundColor: 'transparent' } };

const { containedTransparentModal, transparentModal } = NativeStackScreenPresentation;

/** In landscape, the categories and the dishes of one are shown side by side. In portrait, each level is a screen. */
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
      {/* The layouts have different screens, so each gets a new navigator. */}
      <MenuLayout key={String(isLandscape)} isLandscape={isLandscape} />
    </ScreenLayout>
  );
};

const styles = StyleSheet.create({
  focusArea: { flex: 1 },
});
