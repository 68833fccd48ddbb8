import { useSelector } from 'react-redux';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { selectUnreadSupportConversationCountTotal } from '@/rdx/support/selectors';
import { DrawerNavItem } from './DrawerNavItem';
import { useNavigateToMenuManagement, useNavigateToOrderHistory } from './navigateToFeature';
import { useNavigateToCustomerSupport } from './navigateToSupport';

const { Menu, OrderHistory, Settings, Support } = $tk.screens;

/** Where the app's menu leads. Each row is tested by the id of its label. */
export const LeftDrawerItems = () => (
  <>
    <DrawerNavItem iconName="order" intlId={Menu.title} testID={Menu.title} onPress={useNavigateToMenuManagement()} />
    <DrawerNavItem
      iconName="clock"
      intlId={OrderHistory.title}
      testID={OrderHistory.title}
      onPress={useNavigateToOrderHistory()}
    />
    <DrawerNavItem
      iconName="setting"
      intlId={Settings.title}
      testID={Settings.title}
      route={HomeStackNavigation.Routes.SettingsStack}
    />
    <DrawerNavItem
      iconName="help"
      intlId={Support.title}
      testID={Support.title}
      onPress={useNavigateToCustomerSupport()}
      alertCount={useSelector(selectUnreadSupportConversationCountTotal)}
    />
  </>
);
