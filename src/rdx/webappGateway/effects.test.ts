/*
 * Runs the support epics in a test store with a mocked gateway and checks the navigations that
 * result. A test calls start for a logged-in store with one order, then launch, which dispatches
 * actions, lets the replies settle and returns the navigation parameters. In that list, an entry
 * with only a title is the empty screen, and one with a url is the page. The action log lasts as
 * long as the store, so a second launch in the same test returns the earlier navigations too.
 */
import type { Action } from '@reduxjs/toolkit';
import { AppApiClient } from '@/api/AppApiClient';
import type { SupportPage } from '@/api/contract/records/platform';
import { navigateAction } from '@/rdx/navigation/slice';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { startStore } from '@/rdx/testing/startStore';
import { webappGatewayEpics } from './effects';
import {
  closeSupport,
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebview,
  launchSupportWebviewUrl,
  logoutAllOtherSessions,
  logoutAllOtherSessionsDuringWarmup,
  selectIsWebappVisible,
} from './slice';

const titleIntlId = $tk.screens.Support.title;
const httpHeaders = { Authorization: 'Bearer access' };
const url = 'https://help.tarv.example/start?a=b%20c';

const makePage = (address: string, include_auth_header = false): SupportPage => ({
  webapp_launch_params: { url: address, include_auth_header },
});

const start = () => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const { deliveryProvider, supportWebappGatewayProvider: gateway } = apiClient.deliveryProviderClient;
  // One mock stands behind the three gateway calls and gets the operation's name as its first
  // argument. A test can thus check which call was made, and replace the reply in one place.
  const answer = jest.fn<Promise<SupportPage>, [string, object]>(async () => makePage(url));
  for (const name of [
    'providerLaunchWebviewSidemenu',
    'providerLaunchWebviewActiveOrder',
    'providerLaunchWebviewPastOrder',
  ] as const) {
    jest.spyOn(gateway, name).mockImplementation((...[fields]) => answer(name, fields));
  }
  const endOthers = jest.spyOn(deliveryProvider, 'logoutAllOtherSessions').mockResolvedValue({});
  const store = startStore(webappGatewayEpics, { apiClient });
  store.dispatch(restoreSessionAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
  // Order 500 is the only one in the store, so a launch for '501' finds no order number.
  store.dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo({ order_id: 500 })) }));
  return {
    ...store,
    answer,
    endOthers,
    /** Returns the parameters of all navigations, in order. */
    async launch(...launches: Action[]) {
      launches.forEach(store.dispatch);
      // The mocked replies settle in promise callbacks, which run before this one. Without the
      // wait, the list would end at the empty screen.
      await new Promise(setImmediate);
      return store.actions.filter(navigateAction.match).map(({ payload }) => payload.params);
    },
  };
};

afterEach(() => jest.restoreAllMocks());

test.each([
  [launchSupportWebview({ providerId: 42 }), 'providerLaunchWebviewSidemenu', {}],
  [
    launchActiveOrderSupportWebview({ providerId: 42, orderId: '500' }),
    'providerLaunchWebviewActiveOrder',
    { order_id: 500 },
  ],
  [launchPastOrderSupportWebview({ providerId: 42, orderIdApi: 7 }), 'providerLaunchWebviewPastOrder', { order_id: 7 }],
])('%j opens the screen at once and gives it the page later', async (launch, operation, order) => {
  const { answer, getState, launch: open } = start();
  expect(await open(launch)).toEqual([{ titleIntlId }, { titleIntlId, url }]);
  // The orderId '500' is looked up in the store and sent as the number 500, while the orderIdApi 7
  // is sent as it is, although the store has no such order.
  const fields = { provider_id: 42, city_id: 0, hide_navigation: true, ...order };
  expect(answer.mock.calls).toEqual([[operation, fields]]);
  expect(selectIsWebappVisible(getState())).toBe(true);
});

test.each([
  ['https://help.tarv.example/?a', true],
  ['http://127.0.0.1:8080/?a', true],
  ['http://help.tarv.example/?a', false],
])('a page at %s that wants the access token gets it: %s', async (address, isGiven) => {
  const { answer, launch } = start();
  answer.mockResolvedValue(makePage(address, true));
  // The first navigation is the empty screen, so only the second one is of interest.
  const [, page] = await launch(launchSupportWebview({ providerId: 42 }));
  // Spreading false adds no key, so the expected parameters then have no httpHeaders at all.
  expect(page).toEqual({ titleIntlId, url: address, ...(isGiven && { httpHeaders }) });
});

test('while the session fetches a new token, the page opens without one', async () => {
  const { dispatch, launch } = start();
  dispatch(restoreSessionAsync.success({ refreshToken: 'refresh', accessToken: '' }));
  // The action brings its page along, so there is a single navigation and no empty screen before
  // it.
  expect(await launch(launchSupportWebviewUrl(makePage(url, true)))).toEqual([{ titleIntlId, url }]);
});

test('a tapped push opens its page without a request, also in the background', async () => {
  const { actions, answer, launch } = start();
  const { webapp_launch_params } = makePage(url, true);
  expect(await launch(launchSupportWebviewUrl({ webapp_launch_params }))).toEqual([{ titleIntlId, url, httpHeaders }]);
  // The navigation is the last action in the log, because nothing else reacts to it here.
  expect(actions.at(-1)).toMatchObject({ payload: { shouldNotSkipIfInBackground: true } });
  expect(answer).not.toHaveBeenCalled();
});

// The first reply rejects by itself; the other two arrive normally and are refused by
// checkAddress. Both ways lead to the same failure action, hence the same expected navigations.
test.each<[string, () => Promise<SupportPage>]>([
  ['fails', () => Promise.reject(new Error('offline'))],
  ['has no address', async () => makePage('')],
  ['is a script', async () => makePage('javascript:alert(1)')],
])('a response that %s closes the screen', async (_, reply) => {
  const { answer, getState, launch } = start();
  answer.mockImplementation(reply);
  expect(await launch(launchSupportWebview({ providerId: 42 }))).toEqual([
    { titleIntlId },
    { screen: 'OrderManagementStack' },
  ]);
  // The launch had turned the flag on; the closeSupport that follows the failure has turned it off
  // again.
  expect(selectIsWebappVisible(getState())).toBe(false);
});

// The first and the third launch have no provider, and the second names an order that the store
// doesn't hold. The empty screen opens all the same, since it follows from the request action and
// not from the gateway call.
test.each([
  launchSupportWebview({}),
  launchActiveOrderSupportWebview({ providerId: 42, orderId: '501' }),
  launchPastOrderSupportWebview({ orderIdApi: 7 }),
])('%j lacks the provider or the order, so no request is sent', async (launch) => {
  const { answer, launch: open } = start();
  expect(await open(launch)).toEqual([{ titleIntlId }]);
  expect(answer).not.toHaveBeenCalled();
});

test('the old page does not open after staff have left, or have opened support again', async () => {
  const { answer, launch } = start();
  answer.mockResolvedValueOnce(makePage('https://old/?')).mockResolvedValueOnce(makePage('https://new/?'));
  const open = launchSupportWebview({ providerId: 42 });
  // Both launches are dispatched before a reply can settle. The second request makes switchMap
  // drop the first one, so the old page is missing from the list.
  expect(await launch(open, open)).toEqual([{ titleIntlId }, { titleIntlId }, { titleIntlId, url: 'https://new/?' }]);
  // Three navigations are left from above, and the fourth is the new empty screen. A fifth, with
  // the page, would mean that closeSupport had not cancelled the request.
  expect(await launch(open, closeSupport())).toHaveLength(4);
});

test('the other sessions are ended once automatically, and at every request', async () => {
  const { dispatch, endOthers } = start();
  dispatch(logoutAllOtherSessionsDuringWarmup());
  dispatch(logoutAllOtherSessionsDuringWarmup());
  // No wait is needed, because the epic calls the client while the action is being dispatched.
  expect(endOthers.mock.calls).toEqual([[{ refresh_token: 'refresh' }]]);
  endOthers.mockRejectedValueOnce(new Error('offline'));
  dispatch(logoutAllOtherSessions.request({ refresh_token: 'then' }));
  // Lets the rejection reach the epic first. Otherwise the next request would make switchMap drop
  // it, and the test wouldn't show that the epic goes on after a failure.
  await new Promise(setImmediate);
  dispatch(logoutAllOtherSessions.request({ refresh_token: 'now' }));
  // The first call came from the warmup and is left out.
  expect(endOthers.mock.calls.slice(1)).toEqual([[{ refresh_token: 'then' }], [{ refresh_token: 'now' }]]);
});
