import { AppApiClient } from '@/api/AppApiClient';
import type { PlatformStatus } from '@/api/contract/records/platform';
import { startStore } from '@/rdx/testing/startStore';
import { platformStatusEpics } from './effects';
import { selectPlatformStatus, updatePlatformStatusAsyncAction } from './slice';

test('a new request replaces the previous one, and a failure does not prevent the next', async () => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const answers: { resolve: (status: PlatformStatus) => void; reject: (error: Error) => void }[] = [];
  const ask = jest
    .spyOn(apiClient.deliveryProviderClient.dpPlatformStatusNoAuth, 'getPlatformStatus')
    .mockImplementation(() => new Promise((resolve, reject) => answers.push({ resolve, reject })));
  const { dispatch, getState } = startStore(platformStatusEpics, { apiClient });
  const request = () => dispatch(updatePlatformStatusAsyncAction.request());
  const after = async (settle: () => void) => {
    settle();
    await new Promise(setImmediate);
    return [selectPlatformStatus(getState()), getState().platformStatus.updateRequestState];
  };

  request();
  request();
  expect(ask).toHaveBeenCalledWith({ city_id: 0 });
  expect(await after(() => answers[0]?.resolve({ status: 'major_outage', app: {} }))).toEqual([
    'operational',
    'waiting',
  ]);
  expect(await after(() => answers[1]?.reject(new Error('offline')))).toEqual(['operational', 'failure']);
  request();
  expect(await after(() => answers[2]?.resolve({ status: 'partial_outage', app: {} }))).toEqual([
    'partial_outage',
    'success',
  ]);
});
