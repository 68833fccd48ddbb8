import { catchError, defer, EMPTY, exhaustMap, filter, from, map, mergeMap, of, raceWith, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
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

/** What was offline when the app started tells nothing new. */
const wentOffline = ({ previousStatus, newStatus }: ProviderAvailabilityChange) =>
  newStatus === 'inactive' && previousStatus !== undefined && previousStatus !== 'inactive';

const cameBack = ({ previousStatus, newStatus }: ProviderAvailabilityChange) =>
  previousStatus === 'inactive' && (newStatus === 'active' || newStatus === 'busy');

/** Side by side, and the first alert found shows: a kitchen that staff took offline must not hide the alert of another. */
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

/** No order alert comes over the overlay, so that it must not wait longer than this for a platform that doesn't answer. */
const PATIENCE_MS = 3000;

/** The overlay goes also when the platform could not be told: it must not keep staff from their orders. */
const acknowledgeAirAlertEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(dismissAirAlertDialogAction),
    exhaustMap(() => {
      const id = selectActiveAirAlertId(state$.value);
      if (id === null) return EMPTY;
      const acknowledge = () => acknowledgeAirAlertAction();
      return settleRequest(
        { success: acknowledge, failure: acknowledge },
        () =>
          apiClient.deliveryProviderClient.dpUkraineAirAlert.acknowledgeProviderDeactivation({
            air_alert_action_id: id,
          }),
        'Failed to acknowledge air alert',
      ).pipe(raceWith(timer(PATIENCE_MS).pipe(map(acknowledge))), untilStoreCleanup(action$));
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
