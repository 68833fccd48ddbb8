/*
 * Runs the real service against a real store and a mocked platform request, from the query through
 * the merge to the slice and the storage. Each test that needs the whole chain builds it with
 * `setUp`. The storage is shared between tests and therefore cleared before each one.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { mmkvStorage } from '@/foundation/storage';
import { flagsReducer } from '@/rdx/flags/slice';
import { defaultFlags } from './fullFlags';
import { FlagsService, SyncOptions } from './index';

/**
 * Signing in starts again from the defaults, so flags from the signed-out request don't linger;
 * `SIGNED_OUT` merges into what is there.
 */
const SIGNED_IN = { flagsToSync: SyncOptions.AUTH_ONLY, shouldResetPreviouslyFetchedFlags: true };
const SIGNED_OUT = { flagsToSync: SyncOptions.NO_AUTH_ONLY };

/** Takes the platform's responses by event key; null makes the request fail. */
const setUp = (answers: Record<string, object | null> = {}) => {
  // The slice has to be called `flags`, because the service compares new records with
  // `getState().flags`.
  const store = configureStore({ reducer: combineReducers({ flags: flagsReducer }) });
  const service = new FlagsService(defaultFlags);
  const query = jest.fn(async ({ event_key }: { event_key: string }) => {
    // `delivery_provider_flags_with_auth` becomes `with_auth`. The lookup happens at request time,
    // so a test can change `answers` between two syncs. A missing key fails just like null.
    const parameters = answers[event_key.replace('delivery_provider_flags_', '')];
    if (!parameters) throw new Error('No reply');
    return { parameters };
  });
  const api = { deliveryProviderClient: { deliveryProviderApp: { targetGetDeliveryProviderAppParameters: query } } };
  service.initFlagsService(store, api, () => 7);
  return { service, store, query, answers };
};

// The constructor reads this key, so a value left by an earlier test would change the initial
// cache of the next service.
beforeEach(() => mmkvStorage.removeItem('cachedFlags_v2'));

test('there are 24 flags, two of which are cached', () => {
  expect(Object.keys(defaultFlags)).toHaveLength(24);
  setUp().service.updateCachedFlags(defaultFlags);
  const { sentry_config, enable_new_notification_flow_permissions } = defaultFlags;
  expect(mmkvStorage.getMap('cachedFlags_v2')).toEqual({ sentry_config, enable_new_notification_flow_permissions });
});

test('requests flags by event key and city, and merges nested records key by key', async () => {
  const { service, query } = setUp({
    without_auth: { sentry_config: { is_enabled: false }, enable_kill_on_swipe: false },
  });
  await service.syncFlags(SIGNED_OUT);
  // The exact list also shows that the auth query isn't sent and that a successful request isn't
  // repeated.
  expect(query.mock.calls).toEqual([
    [{ event_key: 'delivery_provider_flags_without_auth', city_id: 7 }, { isFeatureFlagsRequest: true }],
  ]);
  expect(service.getFlags()).toEqual({
    ...defaultFlags,
    enable_kill_on_swipe: false,
    sentry_config: { ...defaultFlags.sentry_config, is_enabled: false },
  });
});

test('the flags of the signed-in request override those of the signed-out one', async () => {
  const { service } = setUp({
    with_auth: { touch_spam_report_threshold_event_count: 9 },
    without_auth: { touch_spam_report_threshold_event_count: 8, enable_touch_tracing: true },
  });
  await service.syncFlags();
  // Both replies set the threshold, and 9 wins over 8; the tracing flag comes from one reply only
  // and survives.
  expect(service.getFlags()).toMatchObject({ touch_spam_report_threshold_event_count: 9, enable_touch_tracing: true });
});

test('after a sync the slice equals the flags of the service, also when a flag without a default is withdrawn', async () => {
  const answers: Record<string, object | null> = {
    without_auth: { blob_registry_flush_threshold: 50, brand_new: 1, sentry_config: { extra: 1, sample_rate: 1 } },
    with_auth: { enable_touch_tracing: true },
  };
  const { service, store } = setUp(answers);
  await service.syncFlags(SIGNED_OUT);
  expect(store.getState().flags).toEqual(service.getFlags());
  expect(store.getState().flags.blob_registry_flush_threshold).toBe(50);
  await service.syncFlags(SIGNED_IN);
  // The reset drops `brand_new` and `extra`, and brings `sample_rate` back from 1 to 0.1.
  expect(service.getFlags()).toEqual({ ...defaultFlags, enable_touch_tracing: true });
  // Withdrawn flags remain in the slice as members with the value `undefined`, which `toEqual`
  // treats as absent.
  expect(store.getState().flags).toEqual(service.getFlags());
});

test.each([
  ['without_auth', SIGNED_OUT],
  ['with_auth', SIGNED_IN],
])('a failed request changes nothing: %s', async (key, settings) => {
  const { service, answers } = setUp({ [key]: { enable_touch_tracing: true } });
  await service.syncFlags(settings);
  answers[key] = null;
  // This resolves, because the query catches the error and answers with the current flags. Merged
  // even over the defaults, as for `SIGNED_IN`, they give the same record again.
  await service.syncFlags(settings);
  expect(service.getFlags()).toEqual({ ...defaultFlags, enable_touch_tracing: true });
});

test('values of another type than the default are ignored', async () => {
  const { service } = setUp({
    without_auth: { enable_touch_tracing: 'yes', sentry_config: null, ota_updates_check_interval_ms: 5 },
  });
  await service.syncFlags(SIGNED_OUT);
  // The string and the null are dropped because the defaults are a boolean and a record; 5 is a
  // number like its default and stays.
  expect(service.getFlags()).toEqual({ ...defaultFlags, ota_updates_check_interval_ms: 5 });
});

test('cached flags take effect at the next start', async () => {
  const { service } = setUp({ without_auth: { sentry_config: { sample_rate: 1 } } });
  await service.syncFlags(SIGNED_OUT);
  // The sync has stored a `sample_rate` of 1, but this service took its copy in the constructor.
  // Only the second service, built afterwards, sees it.
  expect(service.getFlagValueFromInitCache('sentry_config')).toEqual(defaultFlags.sentry_config);
  expect(new FlagsService(defaultFlags).getFlagValueFromInitCache('sentry_config').sample_rate).toBe(1);
  // JSON that is cut off must not stop the start; the defaults apply instead.
  mmkvStorage.setString('cachedFlags_v2', '{"sentry_config":');
  expect(new FlagsService(defaultFlags).getFlagValueFromInitCache('sentry_config')).toEqual(defaultFlags.sentry_config);
});

test('a sync before the service is set up fails and changes nothing', async () => {
  const service = new FlagsService(defaultFlags);
  await expect(service.syncFlags()).rejects.toThrow('It is required to call .init() method');
  // `toBe` checks for the very same object, so not even an equal copy was set.
  expect(service.getFlags()).toBe(defaultFlags);
});

test('set-flags actions are merged into the flags; a payload that is not a record is ignored', () => {
  const { store } = setUp();
  store.dispatch(setFlagsAction({ enable_touch_tracing: true }));
  store.dispatch(setFlagsAction({ enable_kill_on_swipe: false }));
  // Written as a plain object because the action creator's type accepts only objects as payload.
  store.dispatch({ type: setFlagsAction.type, payload: 'all' });
  expect(store.getState().flags).toEqual({ ...defaultFlags, enable_touch_tracing: true, enable_kill_on_swipe: false });
});
