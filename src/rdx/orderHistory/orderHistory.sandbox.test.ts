import { combineEpics } from '@/foundation/effects/combineEpics';
import { TranslationsService } from '@/foundation/translations/TranslationsService';
import type { RootState } from '@/rdx/allReducers';
import { navigateAction } from '@/rdx/navigation/slice';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { providerEpics } from '@/rdx/provider/effects';
import { selectIsProviderInfoAvailable } from '@/rdx/provider/selectors';
import { authenticateAsync } from '@/rdx/session/actions';
import { sessionEpic } from '@/rdx/session/effects';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { showSnackBar } from '@/rdx/snackBar/slice';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { startApp } from '@/rdx/testing/startApp';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import {
  cleanupOrderHistoryAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
  navigateToHistoricOrderDetailsAsyncAction,
  populateNextNewerPageFlowStartedAction,
  populateNextOlderPageAction,
  rateOrderCourierAsyncAction,
} from './actions';
import { orderHistoryEpic } from './effects';
import * as selectors from './selectors';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterEach(() => sandbox.operator.clearFaults());
afterAll(() => sandbox.close());

const start = async (past = { orders: 130, days: 40 }) => {
  const { username, password, provider_ids } = sandbox.operator.addAccount({ past });
  const [providerId = 0] = provider_ids;
  const app = startApp(sandbox.url, combineEpics(sessionEpic, providerEpics, orderHistoryEpic), {
    services: { translations: new TranslationsService() },
  });
  app.dispatch(authenticateAsync.request({ username, password }));
  await app.until(selectIsUserLoggedIn);
  app.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  await app.until(selectIsProviderInfoAvailable);

  const listIds = () => selectors.selectOrderHistoryDaySections(app.getState()).flatMap(({ data }) => data);
  const isIdle = () => !selectors.selectIsLoadingAnyPagesOrDetails(app.getState());
  /** Scrolls down until no older orders are left. */
  const readToEnd = async () => {
    for (let attempts = 0; !selectors.selectIsOldestAllowedTimeWindowReached(app.getState()); attempts++) {
      if (attempts > 1000) throw new Error('Nothing comes any more');
      app.dispatch(populateNextOlderPageAction({ providerId }));
      await app.until(isIdle);
    }
  };
  const open = () => app.dispatch(initializeOrderHistoryStartingFromNewestOrdersAction({ providerId }));
  const books = sandbox.operator.readHistory({ provider_id: providerId });
  return { ...app, providerId, books, ids: books.map(({ order_id }) => order_id), listIds, readToEnd, open };
};

test.each([
  ['a busy kitchen', { orders: 130, days: 40 }],
  ['a quiet one, with weeks without an order', { orders: 3, days: 60 }],
])('the history of %s lists every order once, newest first', async (_case, past) => {
  const { open, readToEnd, listIds, ids } = await start(past);
  open();
  await readToEnd();
  expect(listIds()).toEqual(ids);
});

test('leaving a slow history and coming back lists nothing twice', async () => {
  const { open, dispatch, until, readToEnd, listIds, ids } = await start();
  for (const operation of ['getOrderHistoryPages2', 'getOrderHistoryDetails2'] as const) {
    sandbox.operator.addFault({ operation, delay_ms: 30, times: 3 });
  }
  open();
  dispatch(cleanupOrderHistoryAction());
  open();
  await until(({ orderHistory }) => orderHistory.olderPageDetailsRequestState === 'waiting');
  dispatch(cleanupOrderHistoryAction());
  open();
  await readToEnd();
  expect(listIds()).toEqual(ids);
});

test.each(['getOrderHistoryDetails2', 'getOrderHistoryPages2'] as const)(
  'when %s fails in the middle, the failure is shown, and the next requests load what is missing',
  async (operation) => {
    const { open, readToEnd, listIds, ids, getState, dispatch, until, providerId } = await start();
    const hasFailed = () => selectors.selectDidAnyPageOrDetailsRequestFail(getState());
    open();
    await until(() => listIds().length > 0);
    sandbox.operator.addFault({ operation, times: 1, http_status: 502 });
    while (!hasFailed()) {
      dispatch(populateNextOlderPageAction({ providerId }));
      await until((state) => !selectors.selectIsLoadingAnyPagesOrDetails(state));
    }
    await readToEnd();
    expect([hasFailed(), listIds()]).toEqual([false, ids]);
  },
);

describe('the jump to a past order', () => {
  const { request, failure } = navigateToHistoricOrderDetailsAsyncAction;
  const isOver = ({ orderHistory }: RootState) =>
    ['success', 'failure'].includes(orderHistory.navigateToOrderDetailsRequestState);

  it('opens it, and the rest of the history around it', async () => {
    const app = await start();
    const orderId = app.ids[100] ?? 0;
    const then = showSnackBar({ message: 'There', timeoutMs: 1 });
    app.dispatch(request({ orderId, providerId: app.providerId, onSuccessTriggerActions: [then] }));
    await app.until(isOver);
    expect(selectors.selectFocusedHistoricOrderId(app.getState())).toBe(orderId);
    expect(app.actions.filter(navigateAction.match).map(({ payload }) => payload.params)).toEqual([
      { screen: 'OrderHistoryOrderList', params: { providerId: app.providerId } },
      { screen: 'OrderHistoryOrderDetails', params: { providerId: app.providerId, orderId } },
    ]);
    expect(app.actions).toContain(then);
    expect(app.listIds().length).toBeLessThanOrEqual(20);

    while (selectors.selectHasNewerOrders(app.getState())) {
      app.dispatch(populateNextNewerPageFlowStartedAction({ providerId: app.providerId }));
      await app.until((state) => !selectors.selectIsPopulatingNextNewerPage(state));
    }
    await app.readToEnd();
    expect(app.listIds()).toEqual(app.ids);
  });

  const now = () => Math.floor(Date.now() / 1000);
  it.each([
    ['one that the platform does not know', {}, 'failedToFindOrderTimestamp'],
    ['one of next week', { orderCreatedTimestamp: now() + 700_000 }, 'failedToFindOrderPage'],
    ['one that is not in its week', { orderCreatedTimestamp: now() - 700_000 }, 'failedToFindOrderPage'],
  ])('fails without navigating for %s', async (_case, created, failureType) => {
    const app = await start();
    app.dispatch(request({ orderId: 999_999, providerId: app.providerId, ...created }));
    await app.until(isOver);
    expect(app.actions.find(failure.match)?.payload.failureType).toBe(failureType);
    expect(app.actions.some(navigateAction.match)).toBe(false);
  });

  it('is cancelled when staff leave the history or sign out', async () => {
    const app = await start();
    sandbox.operator.addFault({ operation: 'getOrderHistoryPages2', delay_ms: 30, times: 1 });
    app.dispatch(request({ orderId: app.ids[0] ?? 0, providerId: app.providerId, orderCreatedTimestamp: now() }));
    app.dispatch(cleanupStoreAction());
    app.open();
    await app.until(() => app.listIds().length > 0);
    expect(app.actions.some(navigateAction.match)).toBe(false);
  });
});

test('a rating is shown once the platform has accepted it', async () => {
  const { open, until, dispatch, getState, actions, listIds, providerId, books } = await start();
  open();
  await until(() => listIds().length > 0);
  const { order_id = 0, courier } = books.find((order) => order.courier.courier_id !== null) ?? {};
  const rate = { order_id, provider_id: providerId, courier_id: courier?.courier_id ?? 0 };
  const readRating = () => selectors.selectOrderFromHistoryById(getState(), order_id)?.courier.provider_rating;

  sandbox.operator.addFault({ operation: 'rateCourier', times: 1, code: 9002 });
  dispatch(rateOrderCourierAsyncAction.request({ ...rate, rating: { type: 'positive' } }));
  await until(() => actions.some(rateOrderCourierAsyncAction.failure.match));
  expect(readRating()).toBeUndefined();

  const rating = { type: 'negative', reasons: ['arrived_too_late', 'rude_behaviour'], description: null } as const;
  dispatch(rateOrderCourierAsyncAction.request({ ...rate, rating: { ...rating, reasons: [...rating.reasons] } }));
  await until(() => readRating() !== undefined);
  expect(readRating()).toEqual(rating);
  const rated = sandbox.operator.readHistory({ provider_id: providerId }).find((order) => order.order_id === order_id);
  expect(rated?.courier.provider_rating).toEqual(rating);
});

test('when staff change their mind at once, the platform gets the second rating after the first', async () => {
  const { apiClient, open, until, dispatch, getState, listIds, providerId, books } = await start();
  open();
  await until(() => listIds().length > 0);
  const { order_id = 0, courier } = books.find((order) => order.courier.courier_id !== null) ?? {};
  const rate = { order_id, provider_id: providerId, courier_id: courier?.courier_id ?? 0 };
  const send = jest.spyOn(apiClient.deliveryProviderClient.deliveryProviderApp, 'rateCourier');
  let answerFirst = () => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      answerFirst = () => resolve({});
    }),
  );
  dispatch(rateOrderCourierAsyncAction.request({ ...rate, rating: { type: 'positive' } }));
  const complaint = { type: 'negative', reasons: [], description: null } as const;
  dispatch(rateOrderCourierAsyncAction.request({ ...rate, rating: { ...complaint, reasons: [] } }));
  expect(send).toHaveBeenCalledTimes(1);
  answerFirst();
  await until(
    () => selectors.selectOrderFromHistoryById(getState(), order_id)?.courier.provider_rating?.type === 'negative',
  );
  expect(send).toHaveBeenCalledTimes(2);
});

test('a waiting rating is not sent for the next account', async () => {
  const { apiClient, dispatch, providerId } = await start();
  const send = jest.spyOn(apiClient.deliveryProviderClient.deliveryProviderApp, 'rateCourier');
  send.mockReturnValue(new Promise(() => {}));
  const rate = (order_id: number) =>
    rateOrderCourierAsyncAction.request({
      order_id,
      provider_id: providerId,
      courier_id: 1,
      rating: { type: 'positive' },
    });
  dispatch(rate(1));
  dispatch(rate(2));
  dispatch(cleanupStoreAction());
  expect(send).toHaveBeenCalledTimes(1);
  dispatch(rate(3));
  expect(send).toHaveBeenCalledTimes(2);
});
