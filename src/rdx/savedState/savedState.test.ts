import { EMPTY } from 'rxjs';
import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { encryptedStores } from '@/platform/encryptedStore/index.fake';
import { secureStore } from '@/platform/secureStore/index.fake';
import { allReducers, type RootState } from '@/rdx/allReducers';
import { analyticsEpics } from '@/rdx/analytics/effects';
import { type RestaurantAppEvent, requestEnqueueEventsAction, requestEventFlushAction } from '@/rdx/analytics/slice';
import { setAutomaticPrintingEnabledInSettingsAction } from '@/rdx/printer/slice';
import { Settings } from '@/rdx/settings/slice';
import { startApp } from '@/rdx/testing/startApp';
import { startStore } from '@/rdx/testing/startStore';
import { prepareNextRun, restoreState, saveChanges } from './savedState';

const KEY = 'persist:root';

const session = {
  credentials: { authRequestState: 'success', refreshToken: 'r', accessToken: 'a' },
  generic: { userActivityTimestamp: 1, userId: 42, sessionId: 's', providerIds: [7], cityId: 1 },
};
const initial = (slice: keyof RootState) => allReducers[slice](undefined, { type: '' });
const settings = { ...initial('settings'), enableMapSearchByAddress: true };
const kitchen = { name: 'Kitchen', identifier: 'TCP:1' };

/** The format of all versions of the app: a text for each slice, and one for the version. */
const toText = (slices: object, version = 2) =>
  JSON.stringify(
    Object.fromEntries(
      Object.entries({ ...slices, _persist: { version } }).map(([name, slice]) => [name, JSON.stringify(slice)]),
    ),
  );

/** The restored state after a run that saved this text, and what was logged. */
const restore = (text: string) => {
  const error = jest.spyOn(logger, 'error').mockReset();
  mmkvStorage.setString(KEY, text);
  const state = restoreState();
  return { state, log: error.mock.calls.map(([, data]) => data) };
};

beforeEach(() => mmkvStorage.removeItem(KEY));

test('the state is restored from the store of the first versions, unless the present one could not be opened', () => {
  secureStore.setItem('mmkv_key_default', 'f'.repeat(64));
  encryptedStores.open({ id: 'default', encryptionKey: 'f'.repeat(64) }).set(KEY, toText({ settings }));
  expect(restoreState()).toEqual({ settings });
  const closed = jest.replaceProperty(mmkvStorage, 'isOpen', false);
  expect(restoreState()).toEqual({});
  closed.restore();
});

test('a valid state is restored completely', () => {
  const system = { ...allReducers.system(undefined, { type: '' }), shouldSkipProviderCacheAfterRestart: true };
  const slices = { session, system, settings };
  expect(restore(toText({ ...slices, order: {} }))).toEqual({ state: slices, log: [] });
  expect(restore(toText(slices, 1))).toEqual({ state: slices, log: [{ lost: [], version: 1 }] });
});

test('a session of a run that could not read the saved state replaces the saved one, and nothing else', () => {
  mmkvStorage.setString(KEY, toText({ settings, session }));
  expect([prepareNextRun(), restoreState()]).toEqual([true, { settings, session }]);
  const next = { ...session, credentials: { ...session.credentials, refreshToken: 'next' } } as RootState['session'];
  expect([prepareNextRun(next), restoreState()]).toEqual([true, { settings, session: next }]);
});

test('every change is saved for the next run', async () => {
  const { dispatch, getState, subscribe } = startStore(() => EMPTY);
  saveChanges({ getState, subscribe });
  dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
  dispatch(Settings.enableMapSearchByAddress.set(true));
  await null;
  const { session, printer, system, appVersion, analytics, settings, startedOrders } = getState();
  const kept = { session, printer, system, appVersion, analytics, settings, startedOrders };
  expect(restore(mmkvStorage.getString(KEY) ?? '')).toEqual({ state: kept, log: [] });
});

test('events are saved as sent before they are sent', async () => {
  const store = startApp('https://platform.example', analyticsEpics);
  saveChanges(store);
  const savedWhenSent = new Promise((resolve) => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
      resolve(restoreState().analytics);
      return new Response('{}');
    });
  });
  const eventType = 'delivery_provider_restaurant_app_account_recovery_dont_know_password_tapped';
  const event = { type: eventType, device_properties: {} } as RestaurantAppEvent;
  store.dispatch(requestEnqueueEventsAction({ eventType, events: [event] }));
  store.dispatch(requestEventFlushAction());
  expect(await savedWhenSent).toEqual({ queueSize: 0, enqueuedEvents: [], eventBatch: { events: [event] } });
});

test.each<[string, keyof RootState, unknown, object, string[]]>([
  [
    'printers',
    'printer',
    { discoveredPrinters: 7, activePrinter: kitchen },
    { activePrinter: kitchen },
    ['discoveredPrinters'],
  ],
  [
    'the printer in use',
    'printer',
    { activePrinter: { name: null }, automaticPrinting: true },
    { automaticPrinting: true },
    ['activePrinter'],
  ],
  ['a time', 'system', { lastUserActivity: 'now', isClosingApp: true }, { isClosingApp: true }, ['lastUserActivity']],
  [
    'a version',
    'appVersion',
    { installedAppVersion: null, otaUpdateVersion: 'v1' },
    { otaUpdateVersion: 'v1' },
    ['installedAppVersion'],
  ],
  ['the queue of events', 'analytics', { queueSize: 1, enqueuedEvents: [null] }, { queueSize: 1 }, ['enqueuedEvents']],
  ['a switch', 'settings', { enableMapSearchByAddress: 'yes' }, {}, ['enableMapSearchByAddress']],
  ['a whole slice', 'appVersion', 'yes', {}, ['installedAppVersion', 'otaUpdateVersion']],
])('only the damaged member is lost, and its name is logged: %s', (_, slice, saved, sound, lost) => {
  expect(restore(toText({ [slice]: saved, session }))).toEqual({
    state: { [slice]: { ...initial(slice), ...sound }, session },
    log: [{ lost: lost.map((name) => `${slice}.${name}`), version: 2 }],
  });
});

test.each([
  ["an older version's type", { ...session, generic: { activeSessionType: 'credentials' } }, 'r', 0],
  ['invalid provider ids', { ...session, generic: { ...session.generic, providerIds: [0] } }, 'r', 1],
  ['a damaged access token', { ...session, credentials: { refreshToken: 'r', accessToken: 'a\uFFFD' } }, 'r', 1],
  ['an invalid token', { ...session, credentials: { refreshToken: 7, accessToken: 'a' } }, undefined, 1],
])('a session with %s is restored as far as it is valid', (_, saved, refreshToken, damages) => {
  const { state, log } = restore(toText({ session: saved }));
  expect(state.session?.credentials.refreshToken).toBe(refreshToken);
  expect(log).toHaveLength(damages);
});

test('the error of a failed sign-in is not restored', () => {
  const error = { name: 'HttpStatusError', message: '502' };
  const credentials = { authRequestState: 'failure', authError: error, abortAuthError: error };
  const { state, log } = restore(toText({ session: { ...session, credentials } }));
  expect([state.session?.credentials, log]).toEqual([{ authRequestState: 'failure' }, []]);
});

test('slices whose text is cut off start with their initial state', () => {
  const text = JSON.stringify({ session: JSON.stringify(session), settings: '{"enableMapSearch' });
  expect(restore(text)).toMatchObject({
    state: { session },
    log: [{ lost: Object.keys(settings).map((name) => `settings.${name}`) }],
  });
  const { state, log } = restore(text.slice(0, -3));
  expect(state.session?.credentials).toEqual({ authRequestState: 'unset' });
  expect(log).toEqual([{ lost: expect.arrayContaining(['session.authRequestState']), version: undefined }]);
});
