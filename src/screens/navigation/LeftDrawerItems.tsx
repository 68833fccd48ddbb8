import { useSelector } from 'react-redux';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { selectUnreadSupportConversationCountTotal } from '@/rdx/support/slice';
import { useNavigateToCustomerSupport } from '@/screens/support/navigateToSupport';
import { DrawerNavItem } from './DrawerNavItem';
import { useNavigateToMenuManagement, useNavigateToOrderHistory } from './navigateToFeature';

const { SettingsStack } = HomeStackNavigation.Routes;
const menu = $tk.screens.Menu.title;
const history = $tk.screens.OrderHistory.title;
const settings = $tk.screens.Settings.title;
const support = $tk.screens.Support.title;

/** Where the app's menu leads. The label of a row is its test id, too. */
export const LeftDrawerItems = () => {
  const openMenu = useNavigateToMenuManagement();
  const openHistory = useNavigateToOrderHistory();
  const openSupport = useNavigateToCustomerSupport();
  const unreadCount = useSelector(selectUnreadSupportConversationCountTotal);
  return (
    <>
      <DrawerNavItem iconName="order" intlId={menu} testID={menu} onPress={openMenu} />
      <DrawerNavItem iconName="clock" intlId={history} testID={history} onPress={openHistory} />
      <DrawerNavItem iconName="setting" intlId={settings} testID={settings} route={SettingsStack} />
      <DrawerNavItem iconName="help" intlId={support} testID={support} onPress={openSupport} alertCount={unreadCount} />
    </>
  );
};
