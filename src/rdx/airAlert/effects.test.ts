import { AnalyticsService } from '@/analytics/AnalyticsService';
import { AppApiClient } from '@/api/AppApiClient';
import { flagsService as featureFlags } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';
import { providerAvailabilityStateChangeAction } from '@/rdx/provider/actions';
import type { ProviderAvailabilityChange } from '@/rdx/provider/types';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { airAlertEpics } from './effects';
import { dismissAirAlertDialogAction, selectActiveAirAlertId, selectIsAirAlertCountdownActive } from './slice';

const change = (
  providerId: number,
  newStatus: ProviderAvailabilityChange['newStatus'],
  previousStatus?: ProviderAvailabilityChange['previousStatus'],
) => providerAvailabilityStateChangeAction({ changes: [{ providerId, newStatus, previousStatus }] });

/** Starts a store and a platform on which an air alert has taken provider 42 offline, and staff provider 43. */
const start = (isOn = true) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const platform = apiClient.deliveryProviderClient.dpUkraineAirAlert;
  const alert = { deactivation_action_id: 15, order_cancellation_timestamp: 1_700_004_500 };
  jest
    .spyOn(platform, 'getRecentAirAlertActionDetailsForProvider')
    .mockImplementation(async ({ provider_id }) => (provider_id === 42 ? { air_alert_action_details: alert } : {}));
  const acknowledge = jest.spyOn(platform, 'acknowledgeProviderDeactivation').mockResolvedValue({});
  const flags = { ...featureFlags.getFlags(), enable_air_alert_check_on_inactive: isOn };
  jest.spyOn(featureFlags, 'getFlags').mockReturnValue(flags);
  const analytics = new AnalyticsService();
  jest.spyOn(analytics.events, 'airAlertModalShown').mockReturnValue();
  const store = startStore(airAlertEpics, { apiClient, analytics, featureFlags });
  return { ...store, acknowledge, readId: () => selectActiveAirAlertId(store.getState()) };
};

afterEach(() => jest.restoreAllMocks());

test('a kitchen taken offline by hand does not hide the alert of another', async () => {
  const { dispatch, readId } = start();
  dispatch(change(42, 'inactive', 'active'));
  dispatch(change(43, 'inactive', 'busy'));
  await pause();
  expect(readId()).toBe(15);
});

test.each([
  ['a kitchen that was offline at the start', true, [change(42, 'inactive')]],
  ['a kitchen that goes busy', true, [change(42, 'busy', 'active')]],
  ['the check switched off', false, [change(42, 'inactive', 'active')]],
  ['a logout during the check', true, [change(42, 'inactive', 'active'), cleanupStoreAction()]],
])('%s raises no alert', async (_, isOn, actions) => {
  const { dispatch, readId } = start(isOn);
  for (const action of actions) dispatch(action);
  await pause();
  expect(readId()).toBeNull();
});

test('a tap starts the countdown, even if the platform cannot be informed; going online ends it', async () => {
  const { dispatch, getState, acknowledge, readId } = start();
  jest.spyOn(logger, 'error').mockImplementation();
  acknowledge.mockRejectedValueOnce(new Error('offline'));
  dispatch(change(42, 'inactive', 'active'));
  await pause();
  dispatch(dismissAirAlertDialogAction());
  expect(readId()).toBe(15);
  await pause();
  expect(acknowledge.mock.calls).toEqual([[{ air_alert_action_id: 15 }]]);
  expect([readId(), selectIsAirAlertCountdownActive(getState())]).toEqual([null, true]);
  dispatch(change(42, 'busy', 'inactive'));
  expect(selectIsAirAlertCountdownActive(getState())).toBe(false);
});

test('the overlay closes after a while when the platform does not respond', async () => {
  const { dispatch, acknowledge, readId } = start();
  dispatch(change(42, 'inactive', 'active'));
  await pause();
  jest.useFakeTimers();
  acknowledge.mockReturnValue(new Promise(() => {}));
  for (const tapAfter of [0, 1500, 1500]) {
    expect(readId()).toBe(15);
    jest.advanceTimersByTime(tapAfter);
    dispatch(dismissAirAlertDialogAction());
  }
  jest.useRealTimers();
  expect([readId(), acknowledge.mock.calls.length]).toEqual([null, 1]);
});
