import { AppApiClient } from '@/api/AppApiClient';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { startStore } from '@/rdx/testing/startStore';
import { AppLogService } from './AppLogService';
import { getMetadata, initAppLogService } from './initAppLogService';
import { getOrderCookingTimeOverlayLogData } from './recordFields';

const start = (providerIds?: number[]) => {
  const { dispatch, getState } = startStore(combineEpics());
  if (providerIds) dispatch(getProviderInfosAsyncAction.success(makeProviderInfos(providerIds)));
  return getState;
};

test('records are uploaded one by one after the first screen, with metadata about the app', async () => {
  jest.useFakeTimers();
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const upload = jest.spyOn(apiClient.deliveryProviderClient.appLogNoAuth, 'logNoAuth').mockResolvedValue({});
  const getState = start();
  initAppLogService({ getState }, apiClient);
  const appLog = new AppLogService();
  appLog.credentialsStatus({ username: 'kitchen', password: 'hot-soup-77' });
  appLog.apiError(new Error('Refused'), 'OrderCommandError');
  appLog.skippedSendingAuthAnalyticsEventsWhileLoggedOut([]);
  await jest.advanceTimersByTimeAsync(900);
  expect(upload).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(100);
  jest.useRealTimers();

  const entries = upload.mock.calls.map(([request]) => request.entries);
  const metadata = getMetadata(getState());
  expect(entries).toEqual([
    [
      expect.objectContaining({
        message: 'credentialsStatus',
        level: 'info',
        data: { credentialsMmkv: { username: 'kitchen', password: 'yes' } },
        metadata,
      }),
    ],
    [expect.objectContaining({ message: 'Unexpected API error', level: 'warning' })],
  ]);
});

test.each([
  ['nobody', undefined, { city_id: 'unknown', session_id: '', is_app_warm: false, device_name: 'Counter tablet' }],
  ['a restaurant', [42], { provider_id: 42, provider_name: 'Kitchen 42', restrict_order_delaying: 'false' }],
  ['a group', [42, 43], { provider_ids: '[42,43]', availability_states: expect.any(String) }],
])('the metadata describes the account: %s', (_, providerIds, expected) => {
  const metadata = getMetadata(start(providerIds)());
  expect(metadata).toMatchObject(expected);
  expect('provider_id' in metadata).toBe(providerIds?.length === 1);
});

test.each([
  [undefined, 'n/a', 'n/a'],
  [-1, 'early', '-1'],
  [0, 'late', '0'],
])('a preparation %s s off its time is logged as %s', (seconds, type, text) => {
  const data =
    seconds === undefined
      ? undefined
      : {
          order_preparation_discrepancy_seconds: seconds,
          do_show_late_cooking_time_feedback_overlay: true,
          do_show_early_cooking_time_feedback_overlay: false,
        };
  const { cookingTimeFeedbackType, orderPreparationDiscrepancySeconds } = getOrderCookingTimeOverlayLogData(data);
  expect([cookingTimeFeedbackType, orderPreparationDiscrepancySeconds]).toEqual([type, text]);
});
