import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import {
  defaultNativeStackScreenOptions,
  NativeStackScreenAnimation,
  NativeStackScreenPresentation,
} from '@/screens/generic/stackOptions';
import { LandscapeCategoryScreen } from './categories/LandscapeCategoryScreen';
import { PortraitCategoryScreen } from './categories/PortraitCategoryScreen';
import { PortraitDishListScreen } from './dishes/PortraitDishListScreen';
import { PortraitDishWithOptionsScreen } from './dishes/PortraitDishWithOptionsScreen';
import type { MenuParamList } from './MenuParamList';
import { MenuProviderListScreen } from './MenuProviderListScreen';
import { NotAvailableItemsScreen } from './NotAvailableItemsScreen';
import { SearchScreen } from './search/SearchScreen';

const { Navigator, Screen } = createNativeStackNavigator<MenuParamList>();
const { Routes } = MenuManagementNavigation;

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

/** The categories and the dishes of one of them stand side by side. */
const LandscapeMenuLayout = () => (
  <Navigator {...navigatorProps}>
    <Screen name={Routes.MenuManagementProvidersList} component={MenuProviderListScreen} />
    <Screen name={Routes.MenuManagementCategoryList} component={LandscapeCategoryScreen} />
    <Screen
      name={Routes.MenuManagementNotAvailableItems}
      component={NotAvailableItemsScreen}
      options={risingFromBelow}
    />
    <Screen
      name={Routes.MenuManagementItemSearch}
      component={SearchScreen}
      options={{ ...overTheMenu, presentation: NativeStackScreenPresentation.containedTransparentModal }}
    />
  </Navigator>
);

/** Each level of the menu is a screen of its own. */
const PortraitMenuLayout = () => (
  <Navigator {...navigatorProps}>
    <Screen name={Routes.MenuManagementProvidersList} component={MenuProviderListScreen} />
    <Screen name={Routes.MenuManagementCategoryList} component={PortraitCategoryScreen} />
    <Screen name={Routes.MenuManagementDishList} component={PortraitDishListScreen} />
    <Screen name={Routes.MenuManagementDishWithOptions} component={PortraitDishWithOptionsScreen} />
    <Screen
      name={Routes.MenuManagementNotAvailableItems}
      component={NotAvailableItemsScreen}
      options={risingFromBelow}
    />
    <Screen
      name={Routes.MenuManagementItemSearch}
      component={SearchScreen}
      options={{ ...overTheMenu, presentation: NativeStackScreenPresentation.transparentModal }}
    />
  </Navigator>
);

/** All screens of the menu. */
export const MenuScreens = () => (
  <ScreenLayout>
    {useIsAppContentOrientationLandscape() ? <LandscapeMenuLayout /> : <PortraitMenuLayout />}
  </ScreenLayout>
);

const styles = StyleSheet.create({ reach: { flex: 1 } });
