/*
 * Writes order commands, newly listed orders and availability requests to the app log. Its three
 * epics are built alike: they filter one action, log inside `tap` and end with `ignoreElements`,
 * so they send nothing back to the store.
 */
import { ignoreElements, tap } from 'rxjs';
import { guardArrayIsNotEmpty } from '@/foundation/collections/guards';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { announcePollingResponse, runOrderCommandAction } from '@/rdx/order/actions';
import { selectOrderById } from '@/rdx/order/selectors';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';

/** The state that a command leads to. Commands that only open something have none. */
const targetStates: Record<string, string | undefined> = {
  DO_ACCEPT: 'accepted',
  DO_START_PREPARATION: 'preparing',
  DO_FINISH_PREPARATION: 'waiting_pickup',
  DO_PICKED_UP: 'picked_up',
  DO_DELIVERED: 'delivered',
  DO_REJECT: 'rejected',
};

export const logOnOrderCommandAction: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(runOrderCommandAction),
    tap(({ payload: { type, payload } }) => {
      // Commands without an entry, such as DO_DELAY, give undefined and are not logged.
      const targetState = targetStates[type];
      if (!targetState) return;
      const orderId = String(payload.order_id);
      // The order is read from the state at the moment of the command and can be missing there.
      appLog.orderFlowAction('stateChange', targetState, orderId, selectOrderById(state$.value, orderId));
    }),
    ignoreElements(),
  );

export const logOnNewOrder: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    tap(({ payload: { changedOrderIds, previous } }) => {
      // Orders that can't be fetched are listed again with each poll.
      const newIds = changedOrderIds.newIds.filter((id) => !previous.map[id]);
      // If 500 and 501 are listed and the previous map holds 500, then [501] is logged. An empty
      // rest logs nothing.
      if (guardArrayIsNotEmpty(newIds)) appLog.newOrdersReceived(newIds);
    }),
    ignoreElements(),
  );

export const logOnActivityStatusChangeAction: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(updateProviderAvailabilityAsyncAction.request),
    tap(({ payload: { requestedAvailabilityState, providerStatusTransitionToActiveAfterSeconds } }) => {
      // Checked with each request, so a change of the loaded providers takes effect from the next
      // one on.
      if (selectIsDarkKitchenMode(state$.value)) return;
      appLog.activityStatusChangeRequest(requestedAvailabilityState, providerStatusTransitionToActiveAfterSeconds);
    }),
    ignoreElements(),
  );

export const appLogEpic = combineEpics(logOnOrderCommandAction, logOnNewOrder, logOnActivityStatusChangeAction);
