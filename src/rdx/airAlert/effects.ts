import { catchError, defer, EMPTY, exhaustMap, filter, from, map, mergeMap, of, raceWith, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { providerAvailabilityStateChangeAction } from '@/rdx/provider/actions';
import type { ProviderAvailabilityChange } from '@/rdx/provider/types';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import {
  acknowledgeAirAlertAction,
  dismissAirAlertDialogAction,
  resetAirAlertCountdownStateAction,
  selectActiveAirAlertId,
  selectAirAlertOrderCancellationTimestamp,
  setAirAlertAction,
} from './slice';

/** Ignores providers that were already offline when the app started. */
const wentOffline = ({ previousStatus, newStatus }: ProviderAvailabilityChange) =>
  newStatus === 'inactive' && previousStatus !== undefined && previousStatus !== 'inactive';

const cameBack = ({ previousStatus, newStatus }: ProviderAvailabilityChange) =>
  previousStatus === 'inactive' && (newStatus === 'active' || newStatus === 'busy');

/**
 * Checks all providers in parallel and shows the first alert found: one that staff took offline has no alert, and must
 * not hide that of another.
 */
const checkAirAlertOnInactiveStatusEpic: AppEpic = (action$, state$, { apiClient, analytics, featureFlags }) => {
  const isOverlayUp = () => selectActiveAirAlertId(state$.value) !== null;
  return action$.pipe(
    actionFilter(providerAvailabilityStateChangeAction),
    filter(() => featureFlags.getFlags().enable_air_alert_check_on_inactive === true && !isOverlayUp()),
    mergeMap(({ payload }) => from(payload.changes.filter(wentOffline))),
    mergeMap(({ providerId }) =>
      defer(() =>
        apiClient.deliveryProviderClient.dpUkraineAirAlert.getRecentAirAlertActionDetailsForProvider({
          provider_id: providerId,
        }),
      ).pipe(
        mergeMap(({ air_alert_action_details: alert }) => {
          if (!alert || isOverlayUp()) return EMPTY;
          const { deactivation_action_id: id, order_cancellation_timestamp: orderCancellationTimestamp } = alert;
          analytics.events.airAlertModalShown({ airAlertActionId: id, providerId });
          return of(setAirAlertAction({ deactivationActionId: id, orderCancellationTimestamp }));
        }),
        catchError((error) => {
          logger.error('Failed to check for air alert', error, 'xhrRes');
          return EMPTY;
        }),
        untilStoreCleanup(action$),
      ),
    ),
  );
};

/** Order alerts aren't shown over the overlay, so it closes after this time, even without a response of the platform. */
const RESPONSE_TIMEOUT_MS = 3000;

/** Closes the overlay even if the platform couldn't be informed, because it covers the orders. */
const acknowledgeAirAlertEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(dismissAirAlertDialogAction),
    exhaustMap(() => {
      const id = selectActiveAirAlertId(state$.value);
      if (id === null) return EMPTY;
      const acknowledge = () => acknowledgeAirAlertAction();
      return toOutcomeAction(
        { success: acknowledge, failure: acknowledge },
        () =>
          apiClient.deliveryProviderClient.dpUkraineAirAlert.acknowledgeProviderDeactivation({
            air_alert_action_id: id,
          }),
        'Failed to acknowledge air alert',
      ).pipe(raceWith(timer(RESPONSE_TIMEOUT_MS).pipe(map(acknowledge))), untilStoreCleanup(action$));
    }),
  );

const clearAirAlertCountdownOnActiveStatusEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(providerAvailabilityStateChangeAction),
    filter(({ payload }) => payload.changes.some(cameBack)),
    filter(() => selectAirAlertOrderCancellationTimestamp(state$.value) !== null),
    map(() => resetAirAlertCountdownStateAction()),
  );

export const airAlertEpics = combineEpics(
  checkAirAlertOnInactiveStatusEpic,
  acknowledgeAirAlertEpic,
  clearAirAlertCountdownOnActiveStatusEpic,
);
