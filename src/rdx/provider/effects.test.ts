import { AppApiClient } from '@/api/AppApiClient';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { logger } from '@/foundation/logger';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { internetStateChangedAction } from '@/rdx/network/slice';
import { announcePollingResponse, showOrderAlertAction } from '@/rdx/order/actions';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import { authenticateAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import { TaskService } from '@/services/tasks/TaskService';
import * as actions from './actions';
import { providerEpics } from './effects';
import { selectIsProviderAvailabilityInTransitionByProviderId } from './selectors';
import { makeProviderInfo, makeProviderInfos } from './testing/providers';

const settle = () => new Promise(setImmediate);
const { request: change } = actions.updateProviderAvailabilityAsyncAction;

const start = (providerIds = [42]) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const taskService = new TaskService();
  const store = startStore(providerEpics, { apiClient, taskService, config, appLog: new AppLogService() });
  store.dispatch(actions.getProviderInfosAsyncAction.success(makeProviderInfos(providerIds)));
  const poll = (changes: Partial<AnnouncePollingResponse>) =>
    store.dispatch(announcePollingResponse(makePollingAnnouncement(changes)));
  const types = () => store.actions.map(({ type }) => type.replace('@provider/', ''));
  return { ...store, api: apiClient.deliveryProviderClient.deliveryProviderApp, taskService, poll, types };
};

beforeEach(() => {
  alertDialog.messages = [];
  jest.spyOn(logger, 'error').mockReturnValue(undefined);
});
afterEach(() => jest.restoreAllMocks());

describe('a change of the status', () => {
  const wish = { providerId: 42, providerStatusTransitionToActiveAfterSeconds: 1800, triggeredActionId: 7 };

  it.each([
    ['active', 'startWorking2', {}],
    ['busy', 'setBusy', { provider_status_transition_to_active_after_seconds: 1800, triggered_action_id: 7 }],
    ['inactive', 'setInactive2', { provider_status_transition_to_active_after_seconds: 1800 }],
  ] as const)('to %s sends the request %s', async (requestedAvailabilityState, operation, fields) => {
    const { api, dispatch } = start();
    const call = jest.spyOn(api, operation).mockResolvedValue({});
    dispatch(change({ ...wish, requestedAvailabilityState }));
    await settle();
    expect(call).toHaveBeenCalledWith({ provider_id: 42, ...fields });
  });

  it.each<[string, 'active' | 'busy', Partial<AnnouncePollingResponse>[], boolean[]]>([
    ['the polls show it', 'active', [{}, { providerAvailabilityStates: { 42: 'busy' } }], [true, false]],
    ['three polls have not shown it', 'active', [{}, {}, {}], [true, true, false]],
    [
      'the polls show the new end, if only that has changed',
      'busy',
      [{ providerAvailabilityStates: { 42: 'busy' } }, { scheduledStatusToActiveTimestampMap: { 42: 1_700_001_800 } }],
      [true, false],
    ],
  ])('is in transition until %s', async (_case, statusBefore, answers, expected) => {
    const { api, dispatch, getState, poll } = start();
    jest.spyOn(api, 'setBusy').mockResolvedValue({});
    poll({ providerAvailabilityStates: { 42: statusBefore } });
    dispatch(change({ ...wish, requestedAvailabilityState: 'busy' }));
    // Staff change another kitchen before the platform has responded.
    dispatch(change({ providerId: 7, requestedAvailabilityState: 'busy' }));
    await settle();
    const isInTransition = answers.map((answer) => {
      poll(answer);
      return selectIsProviderAvailabilityInTransitionByProviderId(getState(), 42);
    });
    expect(isInTransition).toEqual(expected);
  });

  it.each([
    [[42], 'Failed to update provider availability state'],
    [[7, 42], 'Failed to update provider availability state for Kitchen 42'],
  ])('that fails is reported to staff of %j', async (providerIds, message) => {
    const { api, dispatch, getState } = start(providerIds);
    jest.spyOn(api, 'setBusy').mockRejectedValue(new Error('offline'));
    dispatch(change({ ...wish, requestedAvailabilityState: 'busy' }));
    await settle();
    expect(alertDialog.messages).toEqual([message]);
    expect(selectIsProviderAvailabilityInTransitionByProviderId(getState(), 42)).toBe(false);
  });
});

it('announces each change that the polls show exactly once', () => {
  const { dispatch, poll, actions: passed } = start([3, 5]);
  const answer = { providerAvailabilityStates: { 3: 'inactive', 5: 'active', 9: 'busy' } } as const;
  // The provider infos, which are fetched now and then, may already contain the change.
  const infos = makeProviderInfos([3, 5]);
  infos.provider_info[3] = makeProviderInfo({ provider_id: 3, provider_status_for_polling: 'inactive' });
  dispatch(actions.getProviderInfosAsyncAction.success(infos));
  poll(answer);
  poll(answer);
  const announced = passed.filter(actions.providerAvailabilityStateChangeAction.match);
  expect(announced.map(({ payload }) => payload.changes)).toEqual([
    [
      { providerId: 3, previousStatus: 'active', newStatus: 'inactive' },
      { providerId: 9, newStatus: 'busy' },
    ],
  ]);
});

it.each([
  ['getProfileInfo2', actions.getProviderProfileAsyncAction.request({ isAutomaticFetch: false })],
  ['getProvidersInfo', actions.getProviderInfosAsyncAction.request()],
] as const)('a response to %s after the logout is ignored', async (operation, request) => {
  const { api, dispatch, actions: passed } = start();
  jest.spyOn(api, operation).mockResolvedValue(JSON.parse(JSON.stringify(makeProviderInfos())));
  dispatch(request);
  dispatch(cleanupStoreAction());
  await settle();
  expect(passed.at(-1)).toEqual(cleanupStoreAction());
});

describe('the start of a session', () => {
  it('fetches the profile, then everything that polling depends on', async () => {
    const { api, dispatch, types, taskService, actions: passed } = start();
    const profile = { city_id: 1, username: 'cafe', locale: null, price_format_setting: null };
    jest.spyOn(api, 'getProfileInfo2').mockResolvedValue(profile);
    const ask = jest.spyOn(api, 'getProvidersInfo').mockResolvedValue(makeProviderInfos());
    passed.length = 0;
    dispatch(actions.getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
    await settle();
    expect(types()).toEqual([
      'GET_PROFILE_START',
      'GET_PROFILE_SUCCESS',
      'GET_PROVIDER_INFOS_START',
      'FETCH_FEATURE_FLAGS_AUTH_START',
      'GET_PROVIDER_INFOS_SUCCESS',
      '@menuManagement/GET_MENU_ITEM_COUNTS_START',
    ]);
    expect(ask).toHaveBeenCalledWith({ should_skip_cache: 0 });
    expect([...taskService.getTasks().keys()]).toEqual(['refetchCriticalData', 'updatePlatformStatus']);
  });

  it('keeps the known providers if a response contains none', async () => {
    const { api, dispatch, getState } = start();
    jest.spyOn(api, 'getProvidersInfo').mockResolvedValue(makeProviderInfos([]));
    dispatch(actions.getProviderInfosAsyncAction.request());
    await settle();
    const { data, error } = getState().provider.providerInfos;
    expect([data?.provider_ids, error]).toEqual([[42], new Error('providerInfo can not be empty')]);
  });
});

describe('the reminder of being offline', () => {
  const remind = actions.tryToShowProviderInactiveReminderAction;
  const alert = showOrderAlertAction({ alertType: 'incomingOrder', timestamp: 1 });

  it.each([
    ['is shown once for a provider that is offline', [42], 'inactive', [], 1],
    ['is not shown for a busy provider', [42], 'busy', [], 0],
    ['is not shown for a group', [42, 43], 'inactive', [], 0],
    ['is not shown over an order alert', [42], 'inactive', [alert], 0],
    ['is not shown without a connection', [42], 'inactive', [internetStateChangedAction(false)], 0],
  ] as const)('%s', (_case, providerIds, status, steps, expected) => {
    const { dispatch, poll, types } = start([...providerIds]);
    poll({ providerAvailabilityStates: { 42: status } });
    for (const step of steps) dispatch(step);
    dispatch(remind());
    dispatch(remind());
    expect(types().filter((type) => type === 'SHOW_PROVIDER_INACTIVE_MODAL')).toHaveLength(expected);
  });

  it('restarts its timer whenever staff use the app, and only while they are signed in', () => {
    const { dispatch, taskService } = start();
    const hasReminder = () => taskService.hasTask('providerInactiveReminder');
    expect(hasReminder()).toBe(false);
    dispatch(authenticateAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
    dispatch(notifyUserActivityAction());
    expect(hasReminder()).toBe(true);
    taskService.updateTask('providerInactiveReminder', { lastRunTimestamp: 1 });
    dispatch(notifyUserActivityAction());
    expect(taskService.getTask('providerInactiveReminder')?.lastRunTimestamp).toBeGreaterThan(1);
  });
});

it('uses the built-in reasons if those of the platform could not be fetched', async () => {
  const { api, dispatch, actions: passed } = start();
  jest.spyOn(api, 'getChangeReasonsToInactive').mockRejectedValue(new Error('offline'));
  dispatch(actions.fetchProviderInactiveStateReasonsAsyncAction.request({ locale: 'et-EE' }));
  await settle();
  const [shown] = passed.filter(actions.showDefaultInactiveChangeReasonsAction.match);
  expect(shown?.payload.fetched_main_inactive_change_reasons).toHaveLength(7);
});
