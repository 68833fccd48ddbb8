/*
 * Checks the trigger reducer together with its selectors, without a store or epics. Each test
 * lists actions, `after` folds them into a state, and the selectors read the result.
 */
import type { TriggeredActionTypeForApp } from '@/api/contract/enums/DeliveryProviderAppService';
import type { RootState } from '@/rdx/allReducers';
import {
  executeAvailabilityTriggerAction,
  registerTriggerAction,
  removeTriggerAction,
  updateTriggerDetailsAction,
} from './actions';
import { triggerReducer } from './reducer';
import {
  selectLastClosedStatusSuggestionTimestamp,
  selectPendingAvailabilityTrigger,
  selectTriggerById,
  selectTriggersInQueue,
} from './selectors';

const register = (actionId: number) => registerTriggerAction({ actionId, providerId: 42 });
const detail = (action_id: number, type: TriggeredActionTypeForApp) =>
  updateTriggerDetailsAction({
    action_id,
    providerId: 42,
    is_expired: false,
    action_details: { type, translated_title: 'Busy kitchen?', translated_description: 'Switch to busy?' },
  });

/**
 * Starts from the initial state on every call, so tests share nothing. Only the `trigger` branch
 * is filled, hence the cast.
 */
const after = (...actions: Parameters<typeof triggerReducer>[1][]) =>
  ({ trigger: actions.reduce(triggerReducer, triggerReducer.getInitialState()) }) as RootState;

/**
 * The details arrive in the opposite order to the registrations, so the tests can tell which of
 * the two sets the queue.
 */
const waiting = [register(71), register(72), detail(72, 'MESSAGE'), detail(71, 'STATUS_SUGGESTION')];

test('triggers wait in the order in which they came, once their details are known', () => {
  // 73 has no details yet and is left out.
  expect(selectTriggersInQueue(after(...waiting, register(73))).map(({ actionId }) => actionId)).toEqual([71, 72]);
});

test('all entries of an id live and end together', () => {
  // Registers 71 a second time before it is executed. No entry of it may then remain in the queue,
  // and one removal must end them all.
  const shown = [...waiting, register(71), executeAvailabilityTriggerAction({ actionId: 71 })];
  expect(selectPendingAvailabilityTrigger(after(...shown))).toBe(71);
  expect(selectTriggersInQueue(after(...shown)).map(({ actionId }) => actionId)).toEqual([72]);
  const closed = after(...shown, removeTriggerAction({ actionId: 71 }));
  expect(selectPendingAvailabilityTrigger(closed)).toBeUndefined();
  expect(selectTriggerById(closed, 71)).toBeUndefined();
});

test('only a closed suggestion is remembered', () => {
  // 71 is a suggestion and 72 a message, so only closing 71 may leave a time behind.
  const closeTime = (actionId: number) =>
    selectLastClosedStatusSuggestionTimestamp(after(...waiting, removeTriggerAction({ actionId })));
  expect(closeTime(71)).toEqual(expect.any(Number));
  expect(closeTime(72)).toBeUndefined();
});
