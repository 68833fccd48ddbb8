/*
 * Drives the trigger epics through a real store, with the platform's methods replaced by spies.
 * The helper `start` returns functions that play the platform (`poll`) and the staff (`accept`,
 * `close`), each of which waits until the resulting work has settled. As a trigger is shown at the
 * earliest with the polling response after its details have come, most tests poll at least twice
 * before they look.
 */
import { AppApiClient } from '@/api/AppApiClient';
import type { TriggeredActionTypeForApp } from '@/api/contract/enums/DeliveryProviderAppService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { logger } from '@/foundation/logger';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { announcePollingResponse } from '@/rdx/order/actions';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { updateProviderAvailabilityEpic } from '@/rdx/provider/effects/availabilityEpics';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import {
  removeTriggerAction,
  respondToTriggerAction,
  selectPendingAvailabilityTrigger,
  selectTriggerById,
} from '@/rdx/trigger/slice';
import { allTriggerEpics } from './allTriggerEpics';

const MINUTE = 60_000;

/** Starts a store and a platform on which actions with ids below 100 are messages, and all others suggestions. */
const start = () => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const platform = apiClient.deliveryProviderClient.deliveryProviderApp;
  const typeOf = (id: number): TriggeredActionTypeForApp => (id < 100 ? 'MESSAGE' : 'STATUS_SUGGESTION');
  const getDetails = jest.spyOn(platform, 'getTriggeredActionDetails').mockImplementation(async ({ action_id }) => ({
    action_id,
    is_expired: false,
    action_details: { type: typeOf(action_id), translated_title: 'Busy?', translated_description: 'Switch?' },
  }));
  const respond = jest.spyOn(platform, 'notifyTriggeredActionResponse').mockResolvedValue({});
  const setBusy = jest.spyOn(platform, 'setBusy').mockResolvedValue({});
  // The availability epic runs too, so accepting a suggestion really calls `setBusy` and yields
  // the success or failure that the trigger epics wait for.
  const store = startStore(combineEpics(updateProviderAvailabilityEpic, allTriggerEpics), { apiClient });
  // Advancing by 0 ms lets pending promises and timers that are already due run, without moving
  // the clock.
  const settle = () => jest.advanceTimersByTimeAsync(0);
  return {
    ...store,
    getDetails,
    respond,
    setBusy,
    settle,
    /** Receives a polling response that lists these actions for provider 42. */
    async poll(...ids: number[]) {
      store.dispatch(announcePollingResponse(makePollingAnnouncement({ triggers: { 42: ids } })));
      await settle();
    },
    async close(actionId: number) {
      store.dispatch(removeTriggerAction({ actionId }));
      await settle();
    },
    async accept(triggeredActionId: number) {
      const change = { providerId: 42, requestedAvailabilityState: 'busy', triggeredActionId } as const;
      store.dispatch(updateProviderAvailabilityAsyncAction.request(change));
      await settle();
    },
    // Gives the id only while the trigger is executing. A pending trigger whose status change is
    // still under way therefore reads as undefined.
    readShown() {
      const trigger = selectTriggerById(store.getState(), selectPendingAvailabilityTrigger(store.getState()));
      return trigger?.status === 'EXECUTING' ? trigger.actionId : undefined;
    },
  };
};

beforeEach(() => {
  jest.useFakeTimers();
  // The fake dialog is shared by all tests in this file, so its messages must be emptied.
  alertDialog.messages = [];
  jest.spyOn(logger, 'error').mockImplementation();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('triggers are fetched once and shown one after another, however often the platform lists them', async () => {
  const { poll, close, readShown, getDetails } = start();
  await poll(71, 172, 71);
  // The first response only registers the triggers and fetches their details.
  expect(readShown()).toBeUndefined();
  await poll(71, 172);
  await poll(71, 172);
  expect(readShown()).toBe(71);
  await close(71);
  // Closing one trigger doesn't show the next; that takes another polling response.
  expect(readShown()).toBeUndefined();
  await poll();
  expect(readShown()).toBe(172);
  expect(getDetails.mock.calls.map(([{ action_id }]) => action_id)).toEqual([71, 172]);
});

test('details that could not be fetched are requested again; an expired trigger is never shown', async () => {
  const { poll, readShown, getDetails } = start();
  getDetails.mockRejectedValueOnce(new Error('offline'));
  await poll(71);
  // The failed fetch has removed 71, so this response registers it anew, and the empty one after
  // it shows it.
  await poll(71);
  await poll();
  expect(readShown()).toBe(71);

  const other = start();
  const action_details = { type: 'MESSAGE', translated_title: 'Rain', translated_description: '' } as const;
  other.getDetails.mockResolvedValueOnce({ action_id: 72, is_expired: true, action_details });
  await other.poll(72);
  await other.poll();
  expect(other.getState().trigger).toEqual({ triggers: [] });
});

test('for an hour after a suggestion, messages are shown, but no further suggestions', async () => {
  const { poll, close, readShown } = start();
  await poll(171);
  await poll();
  await close(171);
  // 172 is first in the queue, so the next response drops it as too soon, and only the one after
  // that shows message 73.
  await poll(172, 73);
  await poll();
  await poll();
  expect(readShown()).toBe(73);
  await close(73);
  // The suggestion that was dropped has restarted the hour.
  await jest.advanceTimersByTimeAsync(60 * MINUTE);
  // Exactly 3,600,000 ms have passed, which no longer counts as too soon.
  await poll(174);
  await poll();
  expect(readShown()).toBe(174);
});

test('a suggestion counts as accepted once the status has changed, and is shown again when that fails', async () => {
  const { poll, accept, readShown, respond, setBusy, getState } = start();
  await poll(171, 72);
  await poll();
  setBusy.mockRejectedValueOnce(new Error('refused'));
  await accept(171);
  // The failed change brings the suggestion back, and the platform hears nothing of an acceptance.
  expect([readShown(), respond.mock.calls]).toEqual([171, []]);

  let change = () => {};
  setBusy.mockReturnValueOnce(
    new Promise((resolve) => {
      // Keeps the promise open, so that the test can look at the state between the request and its
      // outcome.
      change = () => resolve({});
    }),
  );
  await accept(171);
  await poll(171, 72);
  // While the change is under way, 171 isn't shown but stays pending, which also holds back 72.
  expect([readShown(), selectPendingAvailabilityTrigger(getState()), respond.mock.calls]).toEqual([undefined, 171, []]);
  // The next trigger is shown even if the platform can't be informed.
  respond.mockRejectedValueOnce(new Error('offline'));
  change();
  // The callbacks of the resolved promise haven't run when this response is dispatched, so 171
  // still blocks the queue. That is why 72 needs one more response.
  await poll();
  expect(respond.mock.calls).toEqual([[{ action_id: 171, provider_id: 42, action_taken: 'accepted' }]]);
  await poll();
  expect(readShown()).toBe(72);
});

test('after a logout nothing of the last account is shown, even after late responses', async () => {
  const { poll, dispatch, settle, accept, getState, readShown, respond, setBusy } = start();
  await poll(171);
  await poll();
  dispatch(respondToTriggerAction({ actionId: 171, providerId: 42, actionTaken: 'declined' }));
  await settle();
  setBusy.mockRejectedValueOnce(new Error('offline'));
  // Both functions run up to their first await, so the fetch and the status change are under way
  // when the cleanup comes.
  const answers = [poll(172), accept(171)];
  dispatch(cleanupStoreAction());
  await Promise.all(answers);
  expect([getState().trigger, alertDialog.messages]).toEqual([{ triggers: [] }, []]);
  // The one call is the decline from before the logout; the cancelled acceptance adds none.
  expect(respond).toHaveBeenCalledTimes(1);
  // The epics must have started again after the cleanup, or this trigger would not appear.
  await poll(72);
  await poll();
  expect(readShown()).toBe(72);
});
