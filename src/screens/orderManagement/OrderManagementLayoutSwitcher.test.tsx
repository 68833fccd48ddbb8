import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { navigationEpics } from '@/rdx/navigation/effects';
import { navigateAction, navigateBackAction } from '@/rdx/navigation/slice';
import { fetchOrdersAsyncAction, removeOrdersFromOrderMapAction, setOrderIsLateAction } from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { type AppContentOrientation, setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { appStateChangedAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import {
  executeAvailabilityTriggerAction,
  registerTriggerAction,
  updateTriggerDetailsAction,
} from '@/rdx/trigger/slice';
import { AppServicesContext } from '@/screens/generic/AppServicesContext';
import type { AppServices } from '@/services/AppServices';
import { NavigationService } from '@/services/navigation/NavigationService';
import { OrderManagementLayoutSwitcher } from './OrderManagementLayoutSwitcher';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const { Navigator, Screen } = createNativeStackNavigator();

const metrics = { frame: { x: 0, y: 0, width: 1280, height: 800 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

const waiting = (order_id: number, changes: Partial<OrderInfo> = {}) => {
  const full_order_id = String(order_id);
  const recommended_cooking_durations = [600, 900];
  return makeOrderInfo({
    order_id,
    full_order_id,
    order_reference_id: `R${order_id}`,
    delay_panel: { show_delay_panel: true },
    commands: [{ type: 'OPEN_DELAY', payload: { order_id: full_order_id, recommended_cooking_durations } }],
    ...changes,
  });
};

/** Renders the order screens in a navigator, with the epics that navigate between them. */
const start = async (orientation: AppContentOrientation) => {
  const navigation = new NavigationService();
  const services: Partial<AppServices> = {
    config,
    navigation,
    analytics: new AnalyticsService(),
    appLog: new AppLogService(),
  };
  const store = startStore(navigationEpics, services);
  const dispatch = async (action: Parameters<typeof store.dispatch>[0]) => {
    await act(async () => void store.dispatch(action));
    // Screens with nothing left to show close one after another, each on the next tick.
    for (let screens = 0; screens < 2; screens++) await act(async () => void jest.advanceTimersByTime(0));
  };
  const receive = (...orders: OrderInfo[]) =>
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }));
  const turn = (to: AppContentOrientation) => dispatch(setAppContentOrientationAction({ orientation: to }));
  await dispatch(appStateChangedAction('active'));
  await turn(orientation);
  await receive(waiting(1), waiting(2));
  navigation.setIsMounted(true);
  render(
    <Provider store={store}>
      <AppServicesContext value={services as AppServices}>
        <SafeAreaProvider initialMetrics={metrics}>
          <NavigationContainer ref={navigation.setInstance}>
            <Navigator screenOptions={{ headerShown: false }}>
              <Screen name="OrderManagementStack" component={OrderManagementLayoutSwitcher} />
            </Navigator>
          </NavigationContainer>
        </SafeAreaProvider>
      </AppServicesContext>
    </Provider>,
  );
  return {
    dispatch,
    store,
    receive,
    turn,
    remove: (orderId: string) => dispatch(removeOrdersFromOrderMapAction([orderId])),
    open: (route: string, orderId?: string) =>
      dispatch(
        navigateAction({
          appRoute: 'OrderManagementStack',
          params: { screen: `OrderManagementOrder${route}`, params: { orderId } },
        }),
      ),
    press: async (testID: string) => {
      await act(async () => void fireEvent.press(screen.getByTestId(testID)));
      // Dialogs open on the next tick.
      act(() => jest.advanceTimersByTime(0));
    },
  };
};

const { OrderCard, RejectOrder } = $tid.components;
const { otherBtn, rejectBtn } = OrderCard.ActionButtonsContainer;
const cookingTimes = OrderCard.DelayDrawer.view;
const reasons = RejectOrder.dialog.view;
const help = $tid.screens.HelpScreen.view;
const { OrderList: list, OrderListRow: row } = $tid.screens.OrderManagement;

/** Returns those of the given elements that are visible and accessible. */
const getShown = (...testIDs: string[]) => testIDs.filter((testID) => screen.queryByTestId(testID));
const getOrdersInFull = () => [1, 2].filter((id) => screen.queryByText(`Order R${id}`));
const getMarkedRows = () => screen.queryAllByTestId(row).map((found) => found.props.accessibilityState.selected);

test('in landscape the route selects the order, whichever of the order screens it names', async () => {
  const { open, remove } = await start('landscape');
  const isNoneSelected = () => getOrdersInFull().length === 0 && screen.queryByText('No order selected') !== null;
  expect(isNoneSelected()).toBe(true);
  await open('Details', '2');
  expect([getOrdersInFull(), getMarkedRows()]).toEqual([[2], [false, true]]);
  await open('Delay', '1');
  expect([getOrdersInFull(), getMarkedRows()]).toEqual([[1], [true, false]]);
  await open('Details', 'gone long ago');
  expect([isNoneSelected(), getMarkedRows()]).toEqual([true, [false, false]]);
  await open('Details', '1');
  await remove('1');
  expect([isNoneSelected(), getMarkedRows()]).toEqual([true, [false]]);
  await open('List');
  expect(isNoneSelected()).toBe(true);
});

test('the list counts as empty only when no pin stands for a hidden order', async () => {
  const { receive, remove } = await start('landscape');
  const isCalledEmpty = () => screen.queryByText('You have no active orders') !== null;
  await receive(waiting(1, { is_visible: false }), waiting(2, { is_visible: false }));
  expect([getMarkedRows(), isCalledEmpty()]).toEqual([[], false]);
  await remove('1');
  await remove('2');
  expect(isCalledEmpty()).toBe(true);
});

type App = Awaited<ReturnType<typeof start>>;
const taken = { delay_panel: { show_delay_panel: false } };

test.each<[string, (app: App) => Promise<void>]>([
  ['staff close them', ({ press }) => press(OrderCard.DelayDrawer.closeBtn)],
  ['another order is selected', ({ open }) => open('Details', '2')],
  ['no order is selected any longer', ({ open }) => open('List')],
  ['the order is gone', ({ remove }) => remove('1')],
  ['the order was accepted elsewhere', ({ receive }) => receive(waiting(1, taken), waiting(2))],
])('the order list replaces the cooking times when %s', async (_, happen) => {
  const app = await start('landscape');
  await app.open('Details', '1');
  expect(getShown(list, cookingTimes)).toEqual([list]);
  await app.press(otherBtn);
  expect(getShown(list, cookingTimes)).toEqual([cookingTimes]);
  await happen(app);
  expect(getShown(list, cookingTimes)).toEqual([list]);
});

test('selecting another order closes the help and the rejection of the previous one', async () => {
  const { open, press } = await start('landscape');
  await open('Details', '1');
  await press(OrderCard.Header.client);
  expect(getShown(help)).toEqual([help]);
  await open('Details', '2');
  expect(getShown(help)).toEqual([]);
  await press(otherBtn);
  await press(rejectBtn);
  expect(getShown(reasons)).toEqual([reasons]);
  await open('Details', '1');
  expect(getShown(reasons)).toEqual([]);
});

test('feedback on a late order covers the order until it is confirmed, unless the order was hardly late', async () => {
  const { dispatch, open, press, remove } = await start('landscape');
  const notice = $tid.screens.OrderFeedbackInfo;
  await open('Details', '1');
  await dispatch(setOrderIsLateAction({ orderId: '1', diffSeconds: 29 }));
  expect([getOrdersInFull(), getShown(notice.view)]).toEqual([[1], []]);
  await dispatch(setOrderIsLateAction({ orderId: '1', diffSeconds: 300 }));
  expect([getOrdersInFull(), getShown(notice.view)]).toEqual([[], [notice.view]]);
  await press(notice.confirmationBtn);
  expect([getOrdersInFull(), getShown(notice.view)]).toEqual([[1], []]);
  await dispatch(setOrderIsLateAction({ orderId: '1', diffSeconds: 300 }));
  await remove('1');
  expect(screen.getByText('No order selected')).toBeTruthy();
});

test('in portrait a row opens its order as a screen; when the order is gone, all of its screens close', async () => {
  const { open, remove } = await start('portrait');
  await act(async () => void fireEvent.press(screen.getByText(/#R2$/)));
  expect([getOrdersInFull(), getShown(list)]).toEqual([[2], []]);
  await open('Help', '2');
  expect(getShown(help, list)).toEqual([help]);
  await remove('2');
  expect([getMarkedRows(), getShown(help, list)]).toEqual([[false], [list]]);
});

test('in portrait the cooking times close when the app accepts the order by itself', async () => {
  const { open, receive } = await start('portrait');
  await open('Details', '1');
  await open('Delay', '1');
  expect(getShown(cookingTimes)).toEqual([cookingTimes]);
  await receive(waiting(1, taken));
  expect([getOrdersInFull(), getShown(cookingTimes)]).toEqual([[1], []]);
});

test('in portrait only the list opens when staff have accepted an order with a cooking time', async () => {
  const { open, store } = await start('portrait');
  await open('Details', '1');
  await open('Delay', '1');
  const accepted = fetchOrdersAsyncAction.success({ ordersMap: mapOrders(waiting(1, taken)) });
  // The list opens before the next tick.
  await act(async () => void store.dispatch(accepted));
  await open('List');
  expect([getShown(list), store.actions.filter(navigateBackAction.match)]).toEqual([[list], []]);
});

test('an order selected in landscape opens on top of the list in portrait', async () => {
  const { open, turn, press } = await start('landscape');
  await open('Details', '1');
  await turn('portrait');
  expect([getOrdersInFull(), getShown(list)]).toEqual([[1], []]);
  await press($tid.navigation.orderBackBtn);
  expect([getOrdersInFull(), getShown(list)]).toEqual([[], [list]]);
});

test.each<[AppContentOrientation, string, (app: App) => Promise<void>]>([
  ['landscape', 'they choose another order', ({ open }) => open('Details', '2')],
  ['landscape', 'they accepted it', ({ receive }) => receive(waiting(1, { notification_pin: null }))],
  ['portrait', 'they go back to the list', ({ press }) => press($tid.navigation.orderBackBtn)],
  [
    'portrait',
    'nobody has touched the app for a minute',
    async ({ receive }) => {
      act(() => jest.advanceTimersByTime(60_000));
      await receive(waiting(2));
    },
  ],
])('in %s a message waits while staff have an order open that needs attention, until %s', async (held, _, happen) => {
  const app = await start(held);
  const message = { type: 'MESSAGE', translated_title: 'Rain', translated_description: 'Couriers are late' } as const;
  await app.dispatch(registerTriggerAction({ actionId: 71, providerId: 42 }));
  await app.dispatch(
    updateTriggerDetailsAction({ action_id: 71, providerId: 42, is_expired: false, action_details: message }),
  );
  await app.receive(waiting(2, { notification_pin: null }));
  await app.dispatch(notifyUserActivityAction());
  await app.open('Details', '1');
  await app.dispatch(executeAvailabilityTriggerAction({ actionId: 71 }));
  const isShown = () => {
    act(() => jest.advanceTimersByTime(300));
    return screen.queryByText('Rain') !== null;
  };
  expect(isShown()).toBe(false);
  await happen(app);
  expect(isShown()).toBe(true);
});
