import { useDrawerStatus } from '@react-navigation/drawer';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import { useNoteDrawer } from '@/platform/touchables/blindTaps';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { MenuLayoutSwitcher } from '@/screens/menuManagement/MenuLayoutSwitcher';
import { OrderHistoryLayoutSwitcher } from '@/screens/orderHistory/OrderHistoryLayoutSwitcher';
import { OrderManagementLayoutSwitcher } from '@/screens/orderManagement/OrderManagementLayoutSwitcher';
import { SettingsLayoutSwitcher } from '@/screens/settings/SettingsLayoutSwitcher';
import { CustomerSupport } from '@/screens/support/CustomerSupport';
import { CustomerSupportProviderListScreen } from '@/screens/support/CustomerSupportProviderListScreen';
import { createHomeNavigator } from './createHomeNavigator';

const { Navigator, Screen } = createHomeNavigator();
const { Routes } = HomeStackNavigation;

const Nothing = () => null;

/** All screens for signed-in staff. They cannot take the keyboard focus while the menu covers them. */
export const HomeStack = memo(function HomeStack() {
  const isMenuOpen = useDrawerStatus() === 'open';
  useNoteDrawer(isMenuOpen);
  return (
    <FocusArea isOpen={!isMenuOpen} style={styles.screens}>
      <Navigator initialRouteName={Routes.OrderManagementStack}>
        <Screen name={Routes.HomeStackHome} component={Nothing} />
        <Screen name={Routes.OrderManagementStack} component={OrderManagementLayoutSwitcher} />
        <Screen name={Routes.MenuManagementStack} component={MenuLayoutSwitcher} />
        <Screen name={Routes.SettingsStack} component={SettingsLayoutSwitcher} />
        <Screen name={Routes.OrderHistoryStack} component={OrderHistoryLayoutSwitcher} />
        <Screen name={Routes.AuthCustomerSupport} component={CustomerSupport} initialParams={{ icon: 'close' }} />
        <Screen name={Routes.CustomerSupportProviderList} component={CustomerSupportProviderListScreen} />
      </Navigator>
    </FocusArea>
  );
});

const styles = StyleSheet.create({ screens: { flex: 1 } });
