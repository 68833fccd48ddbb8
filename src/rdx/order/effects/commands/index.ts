import { catchError, EMPTY, ignoreElements, mergeMap, tap } from 'rxjs';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announcePollingResponse,
  logOrderETAAction,
  setOrderStateTransitionWithError,
  updatePollingMap,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import { selectOrderById, selectOrderETAToRender, selectOrderState } from '@/rdx/order/selectors';
import { type AnnouncePollingResponse, guardIsDineInOrder } from '@/rdx/order/types';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { countMutedOrderEpic } from './cookingTimeFeedback';
import { runOrderCommandEpic } from './runOrderCommandEpic';

/** An error counts while the order stays as it was. One that remembers no state is over with the order's next step. */
const isStale = (orderId: string, { current, previous }: AnnouncePollingResponse, state: RootState) => {
  const error = state.order.orderStateTransitionErrors[orderId];
  const order = selectOrderById(state, orderId);
  const polled = order && current.map[order.order_id];
  if (!error || !polled) return true;
  const polledBefore = error.forPollingOrderState ?? previous.map[order.order_id]?.provider_state;
  if (polledBefore && polledBefore !== polled.provider_state) return true;
  return guardIsDineInOrder(order) && order.state !== error.forOrderState;
};

/** Takes back what is no longer true, the dialogs whose error is gone among it. */
const clearStaleErrorsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(({ payload: answer }) => {
      const { value: state } = state$;
      const { orderStateTransitionErrors, showOrderStateTransitionErrorModal } = state.order;
      return Object.keys({ ...orderStateTransitionErrors, ...showOrderStateTransitionErrorModal })
        .filter((orderId) => isStale(orderId, answer, state))
        .map((orderId) => setOrderStateTransitionWithError({ orderId, isErrorVisible: false }));
    }),
  );

type ShownEta = NonNullable<ReturnType<typeof logOrderETAAction>['payload']['beforeStateChangeETA']>;

const getPercentageRange = (percentage: number) => {
  const upTo = [25, 50, 75, 100].find((limit) => percentage <= limit);
  return upTo ? `${upTo - 25}%-${upTo}%` : '>100%';
};

const describeDelay = (seconds: number) => {
  if (seconds === 0) return 'not_delayed';
  return seconds > 0 ? 'delayed' : 'early';
};

/** Tells the platform how far the time shown before an acceptance was from the one after it. */
export const logOrderETA = (orderId: string, before: ShownEta, after: ShownEta, appLog: AppLogService) => {
  if (!before.etaMinutes || !after.etaMinutes) return;
  const diffMinutes = Math.abs(after.etaMinutes - before.etaMinutes);
  const delaySeconds = before.delayDiff ?? 0;
  appLog.orderETA(orderId, {
    beforeStateChangeETA: before.etaMinutes,
    firstState: before.state ?? 'unknown',
    afterStateChangeETA: after.etaMinutes,
    secondState: after.state ?? 'unknown',
    diffMinutes,
    diffPercentage: getPercentageRange((diffMinutes / before.etaMinutes) * 100),
    delayInfo: describeDelay(delaySeconds),
    delaySeconds,
  });
};

const WAIT_IN_MS = 60_000;
const pollingMapUpdates = [updatePollingMapFromAnnouncePollingResponse, updatePollingMap];

/** Only an order that the polls went on to list gets its record. */
const logOrderETAEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(logOrderETAAction),
    mergeMap(({ payload: { orderId, beforeStateChangeETA: before } }) => {
      if (!before) return EMPTY;
      const { value: state } = state$;
      const after = {
        etaMinutes: selectOrderETAToRender(state, orderId),
        state: selectOrderState(state, orderId) ?? null,
      };
      return waitForOneOf(pollingMapUpdates, WAIT_IN_MS, { emitOnSuccess: after })(action$).pipe(
        tap((eta) => logOrderETA(orderId, before, eta, appLog)),
        ignoreElements(),
        catchError((error) => {
          logger.error('Failed to log order ETA.', error, 'xhrRes');
          return EMPTY;
        }),
        untilStoreCleanup(action$),
      );
    }),
  );

/**
 * What staff, or the app by itself, do with an order. A command is run and sent, its order followed until the platform's
 * answers agree, and then freed for the next one.
 */
export const orderCommandEpics: AppEpic = combineEpics(
  runOrderCommandEpic,
  clearStaleErrorsEpic,
  countMutedOrderEpic,
  logOrderETAEpic,
);
