import { catchError, EMPTY, ignoreElements, mergeMap, tap } from 'rxjs';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { logOrderETAAction, updatePollingMap, updatePollingMapFromAnnouncePollingResponse } from '../../actions';
import { selectOrderETAToRender, selectOrderState } from '../../selectors';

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
export const logOrderETAEpic: AppEpic = (action$, state$, { appLog }) =>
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
