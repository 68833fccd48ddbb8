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
    /** The number of requests within this time. */
    async countRequests(seconds: number) {
      ask.mockClear();
      await jest.advanceTimersByTimeAsync(seconds * 1000);
      return ask.mock.calls.length;
    },
  };
};

test('unread messages are counted every ten minutes, and every minute while support is open', async () => {
  const { actions, countRequests, ask, dispatch, getState, signIn } = start();
  dispatch(startPollingAction());
  expect(await countRequests(600)).toBe(0);
  signIn();
  dispatch(startPollingAction());
  expect(await countRequests(599)).toBe(1);
  expect(ask).toHaveBeenCalledWith({ provider_ids: [42] });
  dispatch(startPollingAction());
  expect(await countRequests(0)).toBe(0);

  actions.length = 0;
  dispatch(launchSupportWebview({ providerId: 42 }));
  expect(actions.slice(2).map(({ type }) => type)).toEqual([
    SupportActionTypes.STOP_POLLING_SUPPORT_CONVERSATIONS,
    SupportActionTypes.SET_SUPPORT_CONVERSATION_POLLING_INTERVAL,
    SupportActionTypes.START_POLLING_SUPPORT_CONVERSATIONS_ACTION,
  ]);
  expect(await countRequests(120)).toBe(3);
  dispatch(
    maybeStartPollingSupportConversationsAction({ shouldForceRefresh: true, shouldNotChangePollingInterval: true }),
  );
  expect(await countRequests(60)).toBe(2);
  dispatch(closeSupport());
  expect(await countRequests(600)).toBe(2);
  expect(getState().support.unreadConversationCountsPerProvider).toEqual({ 42: 8 });
});

test('after a restart, unread messages are counted before the provider infos are loaded', async () => {
  const credentials = { authRequestState: 'success', refreshToken: 'refresh', accessToken: 'access' } as const;
  const { countRequests, dispatch } = start({
    session: { credentials, generic: { userActivityTimestamp: 0, providerIds: [42] } },
  });
  dispatch(startPollingAction());
  expect(await countRequests(0)).toBe(1);
});

test('a failed request changes nothing, and the next one follows as usual', async () => {
  const { ask, countRequests, dispatch, getState, signIn } = start();
  signIn();
  dispatch(startPollingAction());
  await countRequests(0);
  ask.mockRejectedValueOnce(new Error('offline'));
  expect(await countRequests(600)).toBe(1);
  expect(getState().support.unreadConversationCountTotal).toBe(1);
  await countRequests(600);
  expect(getState().support.unreadConversationCountTotal).toBe(2);
});

test('the next account sees nothing of the last one, not even after a late response', async () => {
  const { ask, countRequests, dispatch, getState, signIn } = start();
  const untouched = getState().support;
  signIn();
  ask.mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 5000, { total_count: 9, count_per_provider: { 42: 9 } })),
  );
  dispatch(startPollingAction());
  await countRequests(1);
  dispatch(stopPollingAction());
  dispatch(cleanupStoreAction());
  expect(await countRequests(1200)).toBe(0);
  expect(getState().support).toEqual(untouched);
});
