/*
 * Picks, from the app's state, the one action that simulated staff would take next, and returns it
 * without dispatching it. An incident dialog comes first, then the air alert overlay, then a
 * trigger that is being executed, and last a kitchen that has gone inactive. State is read afresh
 * on each call, so notices that stand together are answered over several calls.
 */
import type { Action } from '@reduxjs/toolkit';
import {
  dismissAirAlertDialogAction,
  selectActiveAirAlertId,
  selectIsAirAlertOverlayVisible,
} from '@/rdx/airAlert/slice';
import { closeIncidentDialogAction, selectIsIncidentDialogShown } from '@/rdx/platformStatus/slice';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import {
  selectFirstProviderId,
  selectIsProviderAvailabilityInTransitionByProviderId,
  selectProviderAvailabilityStateByProviderId,
  selectProviderIds,
} from '@/rdx/provider/selectors';
import {
  removeTriggerAction,
  respondToTriggerAction,
  selectPendingAvailabilityTrigger,
  selectTriggerById,
} from '@/rdx/trigger/slice';
import type { Dice } from '../../../sandbox/content/dice';
import type { App } from '../app/App';

const BUSY_SECONDS = 900;

const answerTrigger = (app: App, dice: Dice): Action | undefined => {
  const state = app.getState();
  const trigger = selectTriggerById(state, selectPendingAvailabilityTrigger(state));
  // This covers a missing trigger as well as one in another status. Returning undefined lets
  // answerNotice go on to comeBack.
  if (trigger?.status !== 'EXECUTING') return undefined;
  const { actionId, providerId } = trigger;
  if (trigger.details?.type === 'MESSAGE') return removeTriggerAction({ actionId });
  // A provider whose availability is already changing declines in any case; otherwise it is an
  // even chance.
  if (dice.isOneIn(2) || selectIsProviderAvailabilityInTransitionByProviderId(state, providerId)) {
    return respondToTriggerAction({ actionId, providerId, actionTaken: 'declined' });
  }
  // Going busy is itself the consent: triggeredActionId ties the request to the trigger, so no
  // respondToTriggerAction goes with it.
  return updateProviderAvailabilityAsyncAction.request({
    providerId,
    requestedAvailabilityState: 'busy',
    providerStatusTransitionToActiveAfterSeconds: BUSY_SECONDS,
    triggeredActionId: actionId,
  });
};

/** Reopens a kitchen that an air alert has closed. Simulated staff never go offline by choice. */
const comeBack = (app: App): Action | undefined => {
  const state = app.getState();
  // Takes the first match, so several closed kitchens reopen one per call. Skipping those in
  // transition avoids a second request while one is under way.
  const providerId = selectProviderIds(state)?.find(
    (id) =>
      selectProviderAvailabilityStateByProviderId(state, id) === 'inactive' &&
      !selectIsProviderAvailabilityInTransitionByProviderId(state, id),
  );
  return providerId
    ? updateProviderAvailabilityAsyncAction.request({ providerId, requestedAvailabilityState: 'active' })
    : undefined;
};

/** Whether an air alert or an incident covers the screen. It stays until it is tapped. */
export const isCovered = ({ getState }: App) => {
  const state = getState();
  return selectIsAirAlertOverlayVisible(state) || selectIsIncidentDialogShown(state);
};

/** How staff respond to the platform's current notice; undefined when there is none. */
export const answerNotice = (app: App, dice: Dice): Action | undefined => {
  const state = app.getState();
  if (selectIsIncidentDialogShown(state)) return closeIncidentDialogAction();
  if (!selectIsAirAlertOverlayVisible(state)) return answerTrigger(app, dice) ?? comeBack(app);
  const [airAlertActionId, providerId] = [selectActiveAirAlertId(state), selectFirstProviderId(state)];
  // The event needs both ids, but the overlay is dismissed even without them.
  if (airAlertActionId !== null && providerId) app.events.airAlertModalClicked({ airAlertActionId, providerId });
  return dismissAirAlertDialogAction();
};
