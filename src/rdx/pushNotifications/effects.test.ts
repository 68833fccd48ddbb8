/*
 * Runs the push notification epics in a store and checks their effects on the platform, the
 * messaging SDK, the device's notifications and the store. The tests dispatch actions, wait with
 * `pause` where a step is asynchronous, and then compare what the fakes, the spies and the list of
 * actions have recorded. The fakes and the config are shared between tests and so are reset around
 * each one, while `start` creates a new store and new services.
 */
import type { Action } from '@reduxjs/toolkit';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { AppApiClient } from '@/api/AppApiClient';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';
import { TranslationsService } from '@/foundation/translations/TranslationsService';
import { messaging } from '@/platform/messaging/index.fake';
import { notifications } from '@/platform/notifications/index.fake';
import { openRightDrawerAction } from '@/rdx/navigation/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';
import { maybeStartPollingSupportConversationsAction } from '@/rdx/support/slice';
import { appStateChangedAction, cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { launchSupportWebviewUrl } from '@/rdx/webappGateway/slice';
import { pushNotificationEpics } from './effects';
import {
  deauthenticateBrazeAction,
  type PushData,
  pushNotificationInteractedAction,
  pushNotificationReceivedAction,
  sendLocalPushNotificationAction,
  tryToSendPushNotificationTokenAction,
} from './slice';

/**
 * `changes` is laid over the whole account and not over its providers, as with `dark_kitchen_id`
 * below. The upload of the device token is replaced and succeeds unless a test says otherwise.
 */
const start = (providerIds = [42], changes = {}) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const translations = new TranslationsService();
  const appLog = new AppLogService();
  const services = { apiClient, translations, appLog, analytics: new AnalyticsService() };
  const store = startStore(pushNotificationEpics, services);
  const upload = jest.spyOn(apiClient.deliveryProviderClient.deliveryProviderApp, 'updateDeviceInfo2');
  upload.mockResolvedValue({});
  /** Loads the provider infos, as every sign-in does. */
  const load = async () => {
    store.dispatch(getProviderInfosAsyncAction.success({ ...makeProviderInfos(providerIds), ...changes }));
    // Gives the permission check, which is asynchronous, time to finish, so that the user is set
    // when `load` returns.
    await pause();
  };
  return { ...store, ...services, upload, load };
};

beforeEach(() => {
  notifications.reset();
  messaging.reset();
  // The epic that sets the user stops if the SDK isn't configured.
  config.braze = { apiKey: 'key', endpoint: 'braze.example' };
});
afterEach(() => {
  jest.restoreAllMocks();
  config.braze = { apiKey: undefined, endpoint: undefined };
});

test('while signed in, the device token is sent to the platform once; a failure is logged', async () => {
  const { dispatch, upload, appLog, getState } = start();
  const succeeded = jest.spyOn(appLog, 'pushNotificationConfigurationSuccess');
  const failed = jest.spyOn(appLog, 'pushNotificationConfigurationFailure');
  dispatch(tryToSendPushNotificationTokenAction());
  await pause();
  // The token is looked up while signed out too, but the epic that uploads it stops at its sign-in
  // filter.
  expect(upload).not.toHaveBeenCalled();

  dispatch(authenticateAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
  dispatch(tryToSendPushNotificationTokenAction());
  // The second request comes before the token of the first has arrived, so `switchMap` drops the
  // first lookup and one upload remains.
  dispatch(tryToSendPushNotificationTokenAction());
  await pause();
  expect(upload.mock.calls).toEqual([[{ device_token: 'device-token' }]]);
  expect(getState().pushNotifications).toMatchObject({ isConfigured: true, token: 'device-token' });

  // The failure below is expected, and its log entry would only clutter the test output.
  jest.spyOn(logger, 'error').mockImplementation();
  upload.mockRejectedValueOnce(new Error('offline'));
  dispatch(tryToSendPushNotificationTokenAction());
  await pause();
  // Without a token the request ends before the upload. The counts are therefore two uploads, one
  // success and one failure.
  notifications.token = null;
  dispatch(tryToSendPushNotificationTokenAction());
  await pause();
  expect([upload.mock.calls.length, succeeded.mock.calls.length, failed.mock.calls.length]).toEqual([2, 1, 1]);
});

test('the messaging SDK gets the user after the sign-in, and unsubscribes at the logout', async () => {
  // The user leaves the store before the SDK is told, so the epic can't look up in the store
  // whether there was one.
  const logOut = [logoutAsync.success(), cleanupStoreAction(), deauthenticateBrazeAction()];
  const { dispatch, load } = start();
  // Staff sign out during the check of the notification permission.
  const isLoaded = load();
  // `load` has dispatched its action but is still waiting, so these actions arrive before the
  // permission check ends. No user id is found afterwards, and `changeUser` isn't called.
  logOut.forEach(dispatch);
  await isLoaded;
  await load();
  // The user is already set by the load before, so this one only repeats the subscription.
  await load();
  logOut.forEach(dispatch);
  // A logout that follows another one directly has no user to remove and must not unsubscribe
  // again.
  logOut.forEach(dispatch);
  await pause();
  // The first entry comes from the interrupted load, the next two from the load that sets the
  // user, the fourth from the repeated load, and the last two from the first logout after it.
  expect(messaging.calls.filter(([name]) => name !== 'start')).toEqual([
    ['setPushSubscription', 'optedin'],
    ['setPushSubscription', 'optedin'],
    ['changeUser', 'delivery-provider-42'],
    ['setPushSubscription', 'optedin'],
    ['setPushSubscription', 'unsubscribed'],
    ['flush'],
  ]);

  // In a group account the id of the group is used, here 7, and neither 42 nor 43.
  await start([42, 43], { dark_kitchen_id: 7 }).load();
  expect(messaging.calls.at(-1)).toEqual(['changeUser', 'delivery-groupaccount-7']);
});

/**
 * The link names provider 43, while the default account has only 42. That shows whether the
 * counted id comes from the link or from the account.
 */
const url = 'https://support.example/?user_handle=provider-43&support_case_id=c1';
const launchParams = { url, include_auth_header: false };
const support = { type: 'kelvane_push', web_deeplink: JSON.stringify(launchParams) };
const inAppNotice = { push_notification_category: 'notification_center' };
const refresh = maybeStartPollingSupportConversationsAction({
  shouldForceRefresh: true,
  shouldNotChangePollingInterval: true,
});
const openSupport = launchSupportWebviewUrl({ webapp_launch_params: launchParams });

/**
 * What a row leaves out is expected to be empty.
 */
interface Outcome {
  dismissed?: string[];
  actions?: Action[];
  counted?: unknown[];
}

/**
 * Handles one push in an active app and returns all that it caused. No pause is needed after the
 * push, because the epics handle it synchronously.
 */
const handle = async (act: 'received' | 'tapped', data: PushData, title = 'Title', providerIds = [42]) => {
  const { analytics, dispatch, actions, load } = start(providerIds);
  const event = act === 'tapped' ? 'supportPushTapped' : 'supportPushReceived';
  const counted = jest.spyOn(analytics.events, event);
  await load();
  dispatch(appStateChangedAction('active'));
  // The push action itself lands at index `before`, so the slice starts one later and keeps only
  // what the epics emitted. With 5 earlier actions, the push is at index 5 and the result starts
  // at 6.
  const before = actions.length;
  const push = { identifier: '9', content: { title, body: '', data }, raw: null };
  dispatch(act === 'tapped' ? pushNotificationInteractedAction(push) : pushNotificationReceivedAction(push));
  return {
    dismissed: notifications.dismissed,
    actions: actions.slice(before + 1),
    counted: counted.mock.calls.flat(),
  };
};

test.each<[string, Parameters<typeof handle>, Outcome]>([
  ['a new order arrives', ['received', { type: 'incoming_order' }], { dismissed: ['9'] }],
  [
    'a new order arrives that is only recognisable by its title',
    ['received', {}, 'New order received'],
    { dismissed: ['9'] },
  ],
  ['a support message arrives', ['received', support], { counted: [{ providerId: 42, caseId: 'c1' }] }],
  [
    'a support message is tapped',
    ['tapped', support],
    { actions: [refresh, openSupport], counted: [{ providerId: 42, caseId: 'c1' }] },
  ],
  [
    'the same in a group account',
    ['tapped', support, '', [42, 43]],
    { actions: [refresh, openSupport], counted: [{ providerId: 43, caseId: 'c1' }] },
  ],
  ['a support message without a page is tapped', ['tapped', { type: 'kelvane_push' }], { actions: [refresh] }],
  [
    'an in-app notification is tapped',
    ['tapped', { ...support, ...inAppNotice }],
    { actions: [openRightDrawerAction()] },
  ],
  ['a new order is tapped', ['tapped', { type: 'incoming_order' }], {}],
])('in the foreground: %s', async (_, args, expected) => {
  // The defaults make a row also check what must not happen: a new order that is tapped has no
  // effect at all.
  expect(await handle(...args)).toEqual({ dismissed: [], actions: [], counted: [], ...expected });
});

test('a background-only notification is not shown in the foreground', async () => {
  const { dispatch } = start();
  const { title, message } = $tk.notifications.incommingOrder;
  const notice = { titleIntlId: title, bodyIntlId: message };
  // Of the three states only 'background' lets the notification through, so one is shown.
  // 'inactive' counts as foreground here.
  for (const state of ['active', 'inactive', 'background'] as const) {
    dispatch(appStateChangedAction(state));
    dispatch(sendLocalPushNotificationAction({ ...notice, isBackgroundOnly: true }));
  }
  expect(notifications.shown).toEqual([
    { title: 'New order received', body: 'Click here to open app', channelId: 'default_notification_channel' },
  ]);
  dispatch(appStateChangedAction('active'));
  dispatch(sendLocalPushNotificationAction(notice));
  // Without the flag the notification is shown even in an active app, which makes two.
  expect(notifications.shown).toHaveLength(2);
});
