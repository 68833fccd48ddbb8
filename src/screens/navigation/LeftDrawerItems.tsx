import { memo, useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import {
  HomeStackNavigation,
  MenuManagementNavigation,
  OrderHistoryNavigation,
  type RouteName,
} from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectFirstProviderIdWhenLoggedIn, selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { selectUnreadSupportConversationCountTotal } from '@/rdx/support/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { ValueBadge } from '@/screens/generic/ValueBadge';
import { useNavigateToCustomerSupport } from '@/screens/support/navigateToSupport';
import { Icon } from '@/uikit/Icon/Icon';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import type { IconName } from '@/uikit/tokens/iconGlyphs';

interface Props {
  iconName: IconName;
  intlId: MessageId;
  intlValues?: IntlValuesMap;
  /** The screen that the row opens, unless `onPress` is set. */
  route?: RouteName;
  params?: object;
  onPress?(): void;
  alertCount?: number;
  testID?: string;
}

/** One row of the app's menu. A press always closes the menu, too. */
const DrawerNavItem = memo(function DrawerNavItem(props: Props) {
  const { iconName, intlId, intlValues, route, params, onPress, alertCount, testID } = props;
  const { navigation } = useAppServices();
  const press = () => {
    if (onPress) onPress();
    else if (route) navigation.navigate(route, params);
    navigation.closeDrawer();
  };
  return (
    <touchables.dimming role="button" onPress={press} style={styles.row} testID={testID}>
      <Icon name={iconName} size={24} style={styles.icon} />
      <Text type="BodyLRegular" intlId={intlId} intlValues={intlValues} style={styles.label} />
      {Boolean(alertCount) && <ValueBadge size={24} value={alertCount} containerStyle={styles.badge} />}
    </touchables.dimming>
  );
});

/** A group account first chooses one of its providers; a single provider sees its own screen at once. */
const useNavigateToProvider = (appRoute: RouteName, listScreen: RouteName, providerScreen: RouteName) => {
  const dispatch = useDispatch();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const providerId = useSelector(selectFirstProviderIdWhenLoggedIn);
  return useCallback(() => {
    const params = isGroupAccount ? { screen: listScreen } : { screen: providerScreen, params: { providerId } };
    dispatch(navigateAction({ appRoute, params }));
  }, [dispatch, isGroupAccount, providerId, appRoute, listScreen, providerScreen]);
};

const { MenuManagementStack, OrderHistoryStack } = HomeStackNavigation.Routes;
const { MenuManagementProvidersList, MenuManagementCategoryList } = MenuManagementNavigation.Routes;
const { OrderHistoryProvidersList, OrderHistoryOrderList } = OrderHistoryNavigation.Routes;

const useNavigateToMenuManagement = () =>
  useNavigateToProvider(MenuManagementStack, MenuManagementProvidersList, MenuManagementCategoryList);

const useNavigateToOrderHistory = () =>
  useNavigateToProvider(OrderHistoryStack, OrderHistoryProvidersList, OrderHistoryOrderList);

const { SettingsStack } = HomeStackNavigation.Routes;
const menu = $tk.screens.Menu.title;
const history = $tk.screens.OrderHistory.title;
const settings = $tk.screens.Settings.title;
const support = $tk.screens.Support.title;

/** The rows of the app's menu. The message id of a row's label is also its test id. */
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

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 32 },
  icon: { marginRight: 18 },
  label: { flexShrink: 1 },
  badge: { marginLeft: 'auto', marginRight: 2 },
});
