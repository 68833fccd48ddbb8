/*
 * Logs how an order's ETA changed with a command: the values from before come with the action,
 * those after it from the store, and both go to `logOrderETA` once the polling map is updated.
 * Each order waits on its own, and no action results.
 */
import { catchError, EMPTY, ignoreElements, mergeMap, tap } from 'rxjs';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { logOrderETA } from '@/orderEngine/commands/logOrderETA';
import type { AppEpic } from '@/rdx/AppEpic';
import { logOrderETAAction, updatePollingMap, updatePollingMapFromAnnouncePollingResponse } from '../../actions';
import { selectOrderETAToRender, selectOrderState } from '../../selectors';
import { untilStoreCleanup } from '../untilStoreCleanup';

const WAIT_IN_MS = 60_000;
const pollingMapUpdates = [updatePollingMapFromAnnouncePollingResponse, updatePollingMap];

/** Only an order that the polls went on to list gets its record. */
export const logOrderETAEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(logOrderETAAction),
    mergeMap(({ payload: { orderId, beforeStateChangeETA: before } }) => {
      // Null when the polls didn't confirm the command, or when the earlier ETA was missing or 0.
      if (!before) return EMPTY;
      const { value: state } = state$;
      // Read when the action arrives, so the update awaited below doesn't alter these values.
      const after = {
        etaMinutes: selectOrderETAToRender(state, orderId),
        state: selectOrderState(state, orderId) ?? null,
      };
      return waitForOneOf(pollingMapUpdates, WAIT_IN_MS, { emitOnSuccess: after })(action$).pipe(
        tap((eta) => logOrderETA(orderId, before, eta, appLog)),
        ignoreElements(),
        catchError((error) => {
          logger.error('Failed to log order ETA.', error, 'xhrRes');
          // Caught inside `mergeMap`, an error ends only this order's wait; further out, it would
          // end logging for later orders too.
          return EMPTY;
        }),
        untilStoreCleanup(action$),
      );
    }),
  );
