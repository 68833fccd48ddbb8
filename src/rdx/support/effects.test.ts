import { AppApiClient } from '@/api/AppApiClient';
import type { RootState } from '@/rdx/allReducers';
import { startPollingAction, stopPollingAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { closeSupport, launchSupportWebview } from '@/rdx/webappGateway/slice';
import { supportEpics } from './effects';
import { maybeStartPollingSupportConversationsAction, SupportActionTypes } from './slice';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const start = (saved?: Partial<RootState>) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  let count = 0;
  const ask = jest
    .spyOn(apiClient.deliveryProviderClient.deliveryProviderApp, 'getUnreadSupportCaseCounts')
    .mockImplementation(async () => {
      count += 1;
      return { total_count: count, count_per_provider: { 42: count } };
    });
  const store = startStore(supportEpics, { apiClient }, saved);
  return {
    ...store,
    ask,
    signIn() {
      store.dispatch(restoreSessionAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
      store.dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42])));
    },
    /** How often the platform was asked within this time. */
    async askedWithin(seconds: number) {
      ask.mockClear();
      await jest.advanceTimersByTimeAsync(seconds * 1000);
      return ask.mock.calls.length;
    },
  };
};

test('unread answers are counted every ten minutes, and every minute while support is open', async () => {
  const { actions, askedWithin, ask, dispatch, getState, signIn } = start();
  dispatch(startPollingAction());
  expect(await askedWithin(600)).toBe(0);
  signIn();
  dispatch(startPollingAction());
  expect(await askedWithin(599)).toBe(1);
  expect(ask).toHaveBeenCalledWith({ provider_ids: [42] });
  dispatch(startPollingAction());
  expect(await askedWithin(0)).toBe(0);

  actions.length = 0;
  dispatch(launchSupportWebview({ providerId: 42 }));
  expect(actions.slice(2).map(({ type }) => type)).toEqual([
    SupportActionTypes.STOP_POLLING_SUPPORT_CONVERSATIONS,
    SupportActionTypes.SET_SUPPORT_CONVERSATION_POLLING_INTERVAL,
    SupportActionTypes.START_POLLING_SUPPORT_CONVERSATIONS_ACTION,
  ]);
  expect(await askedWithin(120)).toBe(3);
  dispatch(
    maybeStartPollingSupportConversationsAction({ shouldForceRefresh: true, shouldNotChangePollingInterval: true }),
  );
  expect(await askedWithin(60)).toBe(2);
  dispatch(closeSupport());
  expect(await askedWithin(600)).toBe(2);
  expect(getState().support.unreadConversationCountsPerProvider).toEqual({ 42: 8 });
});

test('with a kept session, unread answers are counted before the records of the providers are there', async () => {
  const credentials = { authRequestState: 'success', refreshToken: 'refresh', accessToken: 'access' } as const;
  const { askedWithin, dispatch } = start({
    session: { credentials, generic: { userActivityTimestamp: 0, providerIds: [42] } },
  });
  dispatch(startPollingAction());
  expect(await askedWithin(0)).toBe(1);
});

test('a failed count changes nothing, and the next one comes in its time', async () => {
  const { ask, askedWithin, dispatch, getState, signIn } = start();
  signIn();
  dispatch(startPollingAction());
  await askedWithin(0);
  ask.mockRejectedValueOnce(new Error('offline'));
  expect(await askedWithin(600)).toBe(1);
  expect(getState().support.unreadConversationCountTotal).toBe(1);
  await askedWithin(600);
  expect(getState().support.unreadConversationCountTotal).toBe(2);
});

test('the next account sees nothing of the last one, not even by a late answer', async () => {
  const { ask, askedWithin, dispatch, getState, signIn } = start();
  const untouched = getState().support;
  signIn();
  ask.mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 5000, { total_count: 9, count_per_provider: { 42: 9 } })),
  );
  dispatch(startPollingAction());
  await askedWithin(1);
  dispatch(stopPollingAction());
  dispatch(cleanupStoreAction());
  expect(await askedWithin(1200)).toBe(0);
  expect(getState().support).toEqual(untouched);
});
