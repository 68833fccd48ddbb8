import type { AppVersionVerdict } from '@/api/contract/records/start';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { updatePollingMap } from '@/rdx/order/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import {
  closeProviderMessageModalAction,
  closeUpdateReminderAction,
  fetchAppVersionDataAsyncAction,
  fetchProviderMessagesAsyncAction,
} from './actions';
import { selectIsUpdateReminderVisible, selectProviderMessages, selectProviderMessagesModalVisible } from './selectors';

const DAY = 86_400_000;

const start = () => {
  const { dispatch, getState } = startStore(combineEpics());
  const setVersionState = (versionState: string) =>
    dispatch(fetchAppVersionDataAsyncAction.success({ app_version_state: versionState } as AppVersionVerdict));
  return { dispatch, getState, setVersionState, isVisible: () => selectIsUpdateReminderVisible(getState()) };
};

beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => jest.useRealTimers());

test.each([
  ['ok', false],
  ['deprecated', true],
  ['disabled', true],
  ['retired', false],
])('the version state "%s" shows the update reminder: %s', (versionState, expected) => {
  const { setVersionState, isVisible } = start();
  setVersionState(versionState);
  expect(isVisible()).toBe(expected);
});

test('the update reminder waits until there are no active orders, and returns after a day', () => {
  const { dispatch, setVersionState, isVisible } = start();
  setVersionState('deprecated');
  dispatch(fetchAppVersionDataAsyncAction.failure(new Error('offline')));
  const states = { order_state: 'waiting_preparation', provider_state: 'accepted' } as const;
  const order = { order_id: 7, provider_id: 3, version: 1, courier: null, ...states };
  dispatch(updatePollingMap({ 7: { ...order, order_preparation_eta_behaviour: { do_hide_order: false } } }));
  expect(isVisible()).toBe(false);
  dispatch(updatePollingMap({}));
  expect(isVisible()).toBe(true);
  dispatch(closeUpdateReminderAction());
  jest.advanceTimersByTime(DAY);
  expect(isVisible()).toBe(false);
  jest.advanceTimersByTime(1);
  expect(isVisible()).toBe(true);
});

test('messages of the platform are shown one after another', () => {
  const { dispatch, getState } = start();
  const provider_messages = [1, 2].map((id) => ({ id, message: `Message ${id}` }));
  dispatch(fetchProviderMessagesAsyncAction.success({ provider_id: 3, provider_messages }));
  dispatch(closeProviderMessageModalAction());
  expect(selectProviderMessages(getState()).provider_messages).toEqual([provider_messages[1]]);
  expect(selectProviderMessagesModalVisible(getState())).toBe(true);
  dispatch(closeProviderMessageModalAction());
  dispatch(closeProviderMessageModalAction());
  expect(selectProviderMessagesModalVisible(getState())).toBe(false);
});

test('a logout closes the messages of the platform', () => {
  const { dispatch, getState } = start();
  dispatch(fetchProviderMessagesAsyncAction.success({ provider_id: 3, provider_messages: [{ id: 1, message: 'Hi' }] }));
  dispatch(cleanupStoreAction());
  expect(selectProviderMessagesModalVisible(getState())).toBe(false);
});
