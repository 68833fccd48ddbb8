import { createNavigationContainerRef, NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { HomeStackNavigation, type RouteName } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { pollSupportConversationsResultAction } from '@/rdx/support/slice';
import { launchSupportWebview } from '@/rdx/webappGateway/slice';
import { renderInApp } from '../testing/renderInApp';
import { RightDrawerScreen } from './RightDrawerScreen';

const start = (providerIds: number[]) => {
  const ref = createNavigationContainerRef<ParamListBase>();
  const { store, navigation } = renderInApp(
    <NavigationContainer ref={ref}>
      <RightDrawerScreen />
    </NavigationContainer>,
    (dispatch) => {
      const infos = { ...makeProviderInfos(providerIds), dark_kitchen_name: 'Harbour Kitchens' };
      dispatch(getProviderInfosAsyncAction.success(infos));
      dispatch(
        pollSupportConversationsResultAction({
          unreadConversationCountTotal: 3,
          unreadConversationCountsPerProvider: {},
        }),
      );
    },
  );
  navigation.setInstance(ref.current);
  navigation.setIsMounted(true);
  const press = async (testID: string) => {
    store.actions.length = 0;
    await act(async () => fireEvent.press(screen.getByTestId(testID, { includeHiddenElements: true })));
    return store.actions.filter(({ type }) => !type.includes('CHECK_'));
  };
  return { ref, navigation, press, store };
};

const { MenuManagementStack, OrderHistoryStack } = HomeStackNavigation.Routes;

const leadTo = (appRoute: RouteName, screenInside: RouteName, params?: object) =>
  navigateAction({ appRoute, params: { screen: screenInside, params } });

const actionsOfOne = (providerId?: number) => [
  leadTo(MenuManagementStack, 'MenuManagementCategoryList', { providerId }),
  leadTo(OrderHistoryStack, 'OrderHistoryOrderList', { providerId }),
  launchSupportWebview({ providerId }),
];
const actionsOfGroup = [
  leadTo(MenuManagementStack, 'MenuManagementProvidersList'),
  leadTo(OrderHistoryStack, 'OrderHistoryProvidersList'),
  navigateAction({ appRoute: 'CustomerSupportProviderList' }),
];

test.each([
  ['one restaurant', [42], 'Kitchen 42', actionsOfOne(42)],
  ['a group of kitchens', [42, 43], 'Harbour Kitchens', actionsOfGroup],
  ['an unknown provider', [], 'Unknown Provider', actionsOfOne()],
])('the menu of %s', async (_, ids, title, actions) => {
  const { press } = start(ids);
  expect(screen.getByText(title, { includeHiddenElements: true })).toBeTruthy();
  const { Menu, OrderHistory, Support } = $tk.screens;
  expect(screen.getByTestId(Support.title, { includeHiddenElements: true })).toHaveTextContent(/3$/);
  const dispatched = [await press(Menu.title), await press(OrderHistory.title), await press(Support.title)];
  expect(dispatched.flat()).toEqual(actions);
});

test('the support screen keeps its initial close icon when it is opened with a URL', async () => {
  const { ref, navigation } = start([42]);
  await act(async () => navigation.navigate('AuthCustomerSupport', { url: 'https://support' }));
  expect(ref.getCurrentRoute()?.params).toEqual({ icon: 'close', url: 'https://support' });
});

test('every touch counts as user activity, in the menu too', async () => {
  const { store } = start([42]);
  for (const place of ['v2.home', $tid.screens.Drawer.close]) {
    const touched = screen.getByTestId(place, { includeHiddenElements: true });
    await act(async () => fireEvent(touched, 'startShouldSetResponderCapture'));
  }
  expect(store.actions.filter(notifyUserActivityAction.match)).toHaveLength(2);
});
