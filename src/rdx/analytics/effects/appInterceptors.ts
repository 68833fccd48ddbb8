/*
 * Reports support launches, app openings and closings, availability changes and account recoveries
 * to the analytics service. Each epic picks its actions, checks that the ids or the state an event
 * needs are there, and reports in a `tap`. Reducers run before epics, so `state$.value` already
 * reflects the action being handled. Openings and recoveries also wait a limited time for provider
 * infos, and are dropped if none arrive.
 */
import {
  EMPTY,
  filter,
  ignoreElements,
  map,
  merge,
  type Observable,
  of,
  pairwise,
  startWith,
  switchMap,
  tap,
  throttleTime,
} from 'rxjs';
import type { RestaurantAppOpenType } from '@/analytics/events/accountEvents';
import { actionFilter, waitForAllOf, waitForOneOf } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { logAccountRecoverySuccessAction } from '@/rdx/accountRecovery/slice';
import { selectOrderState } from '@/rdx/order/selectors';
import { getProviderInfosAsyncAction, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { selectIsProviderInfoAvailable, selectProviderAvailabilityStateByProviderId } from '@/rdx/provider/selectors';
import { authenticateAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { appStateChangedAction, uiMountedAction } from '@/rdx/system/slice';
import {
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebview,
} from '@/rdx/webappGateway/slice';

/**
 * The first event passes and those in the next 2500 ms are dropped. Openings and closings have
 * separate throttles, so one never holds back the other.
 */
const PAUSE_BETWEEN_EVENTS_IN_MS = 2500;
const LONGEST_WAIT_FOR_PROVIDERS_IN_MS = 10_000;
/**
 * A recovery is reported only if provider infos arrive within this time. Another recovery action
 * during the wait starts it afresh.
 */
const RECOVERY_WAIT_IN_MS = 2000;

// These epics report analytics events for actions of the store. They emit no actions.

export const trackLaunchActiveOrderSupportWebviewEvent: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(launchActiveOrderSupportWebview),
    tap(({ payload: { orderId, providerId } }) => {
      if (!orderId) return;
      // The provider id is needed for this event alone. A launch without it can still report the
      // request for help below, and a launch with it can report both.
      if (providerId) analytics.events.supportEntryPointLaunched({ type: 'ActiveOrder', orderId, providerId });
      if (selectOrderState(state$.value, orderId) !== 'did_not_respond') return;
      analytics.events.didNotRespondOrderHelpRequested({ orderId });
    }),
    ignoreElements(),
  );

export const trackLaunchPastOrderSupportWebviewEvent: AppEpic = (action$, _, { analytics }) =>
  action$.pipe(
    actionFilter(launchPastOrderSupportWebview),
    tap(({ payload: { orderIdApi, providerId } }) => {
      if (!orderIdApi || !providerId) return;
      analytics.events.supportEntryPointLaunched({ type: 'PastOrder', orderIdApi, providerId });
    }),
    ignoreElements(),
  );

export const trackLaunchSupportWebviewEvent: AppEpic = (action$, _, { analytics }) =>
  action$.pipe(
    actionFilter(launchSupportWebview),
    tap(({ payload: { providerId } }) => {
      if (providerId) analytics.events.supportEntryPointLaunched({ type: 'General', providerId });
    }),
    ignoreElements(),
  );

/** A new trigger replaces one that still waits for the providers. */
export const trackAppOpenedEvents: AppEpic = (action$, state$, { analytics }) => {
  // Several triggers can fire for one start: mounting the UI and the first `active` state both do.
  // The later one wins if the providers are not there yet.
  const opened$: Observable<RestaurantAppOpenType> = merge(
    action$.pipe(
      actionFilter(uiMountedAction),
      filter(({ payload }) => payload),
      map(() => 'ui_mounted' as const),
    ),
    action$.pipe(
      actionFilter(appStateChangedAction),
      map(({ payload }) => payload),
      // The first app state after the start counts as a return.
      startWith('background' as const),
      pairwise(),
      filter(([before, now]) => before === 'background' && now === 'active'),
      map(() => 'return_from_background' as const),
    ),
    action$.pipe(
      actionFilter(authenticateAsync.success),
      map(() => 'log_in' as const),
    ),
  );
  // The throttle comes after the wait, so the pause counts from the last opening that was let
  // through. A trigger that is dropped for lack of providers doesn't use it up.
  return opened$.pipe(
    switchMap((type) => {
      // Known providers let the event through at once. Without them, a signed-out user's trigger
      // is dropped instead of waiting.
      if (selectIsProviderInfoAvailable(state$.value)) return of(type);
      if (!selectIsUserLoggedIn(state$.value)) return EMPTY;
      const { success } = getProviderInfosAsyncAction;
      // Emits on success alone, so providers that arrive after 10,001 ms yield no event.
      return action$.pipe(waitForOneOf(success, LONGEST_WAIT_FOR_PROVIDERS_IN_MS, { emitOnSuccess: of(type) }));
    }),
    throttleTime(PAUSE_BETWEEN_EVENTS_IN_MS),
    tap((type) => analytics.events.restaurantAppOpened({ type })),
    ignoreElements(),
  );
};

/**
 * Moves to the background at 0, 1000 and 3000 ms give reports at 0 and 3000 ms. The sign-in is
 * checked after the throttle, so a move while signed out starts the pause as well.
 */
export const trackAppClosedEvents: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(appStateChangedAction),
    filter(({ payload }) => payload === 'background'),
    throttleTime(PAUSE_BETWEEN_EVENTS_IN_MS),
    filter(() => selectIsUserLoggedIn(state$.value)),
    tap(() => analytics.events.restaurantAppClosed({ type: 'moved_to_background' })),
    ignoreElements(),
  );

/**
 * Reacts to the request, so a change that fails later is reported too.
 */
export const trackActivityStatusChangeEvents: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(updateProviderAvailabilityAsyncAction.request),
    tap(({ payload }) => {
      // The reducers have already handled the request at this point. This is the old state only as
      // long as they keep it until the outcome is known.
      const fromState = selectProviderAvailabilityStateByProviderId(state$.value, payload.providerId);
      if (!fromState) return;
      analytics.events.activityStatusChanged({
        providerId: payload.providerId,
        fromState,
        toState: payload.requestedAvailabilityState,
        inactiveReason: payload.inactiveReason ?? null,
        durationSeconds: payload.providerStatusTransitionToActiveAfterSeconds ?? null,
      });
    }),
    ignoreElements(),
  );

/** Always waits for new provider infos, because the current ones may belong to the previous account. */
export const trackAccountRecoverySuccessEvents: AppEpic = (action$, _, { analytics }) =>
  action$.pipe(
    actionFilter(logAccountRecoverySuccessAction),
    switchMap(() =>
      action$.pipe(
        waitForAllOf([getProviderInfosAsyncAction.success], RECOVERY_WAIT_IN_MS, { emitOnSuccess: of(undefined) }),
      ),
    ),
    tap(() => analytics.events.accountRecoverySuccessViaPin()),
    ignoreElements(),
  );
