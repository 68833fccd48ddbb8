/*
 * Moves analytics events from a request through the queue and a batch to the platform. A request
 * is first admitted or dropped, and admitted events wait in the queue. A flush is requested when
 * the queue is long enough, the app goes to the background or a session starts. It moves the queue
 * into the batch, sends it and ends with a completion, whether the upload succeeds, fails or times
 * out. Flushes run one at a time, so a batch is never replaced during its upload.
 */
import { concatMap, defer, EMPTY, filter, map, merge, of, switchMap, takeUntil } from 'rxjs';
import type { AnalyticsEvent } from '@/api/contract/records/analyticsEvents';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  eventFlushCompletedAction,
  internalEnqueueEventsAction,
  moveEventsFromQueueToBatchAction,
  requestEnqueueEventsAction,
  requestEventFlushAction,
  selectEventBatch,
  selectQueueSize,
  sendEventBatchAsyncAction,
} from '@/rdx/analytics/slice';
import { selectIsInternetConnected } from '@/rdx/network/slice';
import { saveNow } from '@/rdx/savedState/savedState';
import { authenticateAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn, selectRefreshToken } from '@/rdx/session/selectors';
import { appStateChangedAction } from '@/rdx/system/slice';

/**
 * Offline, a request is taken whole or not at all: with 98 events queued, 2 more are admitted but
 * 3 more are dropped together.
 */
const OFFLINE_CAP = 100;
const FLUSH_AT = 50;
/**
 * Also the longest time that one flush can hold up the next.
 */
const UPLOAD_TIMEOUT_MS = 4000;

/** The platform accepts these two events without a signed-in account. */
const SIGNED_OUT_TYPES: readonly AnalyticsEvent['type'][] = [
  'delivery_provider_restaurant_app_account_recovery_already_have_pin_tapped',
  'delivery_provider_restaurant_app_account_recovery_dont_know_password_tapped',
];
/**
 * Uses `some`, because `includes` on the typed list would not accept a plain string.
 */
const isAllowedSignedOut = (type: string) => SIGNED_OUT_TYPES.some((allowed) => allowed === type);

export const flushQueueOnAuthSuccessEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter([authenticateAsync.success, restoreSessionAsync.success]),
    map(() => requestEventFlushAction()),
  );

/**
 * The `inactive` state doesn't cause a flush. With an empty queue the request still gets its
 * completion, marked as a no-op.
 */
export const flushQueueOnAppStateChangeEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(appStateChangedAction),
    filter(({ payload }) => payload === 'background'),
    map(() => requestEventFlushAction()),
  );

/**
 * The size is read after the reducer has added the events, so the fiftieth event itself sets off
 * the flush. Events admitted offline don't, however long the queue is.
 */
export const checkQueueSizeEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(internalEnqueueEventsAction),
    filter(
      ({ payload }) => !payload.shouldSkipFlushDueToConnectivityIssues && selectQueueSize(state$.value) >= FLUSH_AT,
    ),
    map(() => requestEventFlushAction()),
  );

export const tryToEnqueueEventsEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(requestEnqueueEventsAction),
    concatMap(({ payload: { eventType, events } }) => {
      const state = state$.value;
      const isOffline = !selectIsInternetConnected(state);
      if (isOffline && selectQueueSize(state) + events.length > OFFLINE_CAP) return EMPTY;
      // One check covers the whole request, because all its events share one type.
      if (!selectIsUserLoggedIn(state) && !isAllowedSignedOut(eventType)) {
        appLog.triedToEnqueueAuthAnalyticsEventsWhileLoggedOut(eventType, events);
        return EMPTY;
      }
      // Passes the connection state along, so that `checkQueueSizeEpic` judges by the moment of
      // admission.
      return of(internalEnqueueEventsAction({ eventType, events, shouldSkipFlushDueToConnectivityIssues: isOffline }));
    }),
  );

/** One upload after another. Listens for the outcome before it sends the request, so that it can't miss it. */
export const tryToFlushEnqueuedEventsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(requestEventFlushAction),
    map(() => selectQueueSize(state$.value) > 0 && selectIsInternetConnected(state$.value)),
    concatMap((hasWork) =>
      hasWork
        ? merge(
            action$.pipe(
              waitForOneOf([sendEventBatchAsyncAction.success, sendEventBatchAsyncAction.failure], UPLOAD_TIMEOUT_MS, {
                emitOnComplete: eventFlushCompletedAction({}),
              }),
            ),
            of(moveEventsFromQueueToBatchAction(), sendEventBatchAsyncAction.request()),
          )
        : of(eventFlushCompletedAction({ isNoOp: true })),
    ),
  );

/** A response that comes after the flush has timed out is ignored. */
export const sendEventBatchEpic: AppEpic = (action$, state$, { apiClient, appLog }) =>
  action$.pipe(
    actionFilter(sendEventBatchAsyncAction.request),
    switchMap(() =>
      defer(() => {
        // Read when the request arrives. The flush emits the move before the request, so the batch
        // is already filled.
        const state = state$.value;
        const batch = selectEventBatch(state);
        // Both are required. A login without a refresh token is treated as signed out and goes
        // through the client without authentication.
        const isSignedIn = selectIsUserLoggedIn(state) && Boolean(selectRefreshToken(state));
        const events = isSignedIn ? batch : batch.filter(({ type }) => isAllowedSignedOut(type));
        if (events.length < batch.length) {
          appLog.skippedSendingAuthAnalyticsEventsWhileLoggedOut(batch.filter(({ type }) => !isAllowedSignedOut(type)));
        }
        // Nothing may be sent, so the flush is told of a success at once. Without this answer it
        // would wait for the full 4000 ms.
        if (events.length === 0) return of(sendEventBatchAsyncAction.success(undefined));
        saveNow();
        const { event, eventNoAuth } = apiClient.deliveryProviderClient;
        // A failed upload has to become an action as well, because the flush waits for either
        // outcome.
        return toOutcomeAction(sendEventBatchAsyncAction, () =>
          isSignedIn
            ? event.restaurantAppBulkStore({ events })
            : eventNoAuth.restaurantAppBulkStoreWithoutAuth({ events }),
        );
      }).pipe(takeUntil(action$.pipe(actionFilter(eventFlushCompletedAction)))),
    ),
  );
