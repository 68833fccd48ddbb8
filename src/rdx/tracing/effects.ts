/*
 * Watches touches for bursts and connects them with orders that nobody answered. Each touch start
 * passes through a gauge, and a new burst is logged and dispatched as an action. When fetched
 * orders include a missed one, the second epic reads the latest touch and burst from the state and
 * logs them with the order ids. Feature flags control both epics and are read for each action, so
 * a change applies without a restart.
 */
import { EMPTY, filter, ignoreElements, mergeMap, of, tap } from 'rxjs';
import { EventGauge, getTouchTimingLogProps } from '@/diagnostics/tracing/touches';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { FlagRecord } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { selectVisibleOrderAlertType } from '@/rdx/order/selectors';
import {
  notifyTouchSpamAction,
  notifyTouchStartAction,
  selectLatestTouchSpamEvent,
  selectLatestTouchStartTimestampMillis,
} from './slice';

/** The thresholds for a burst of touches; null while tracing is off, or if they are invalid. */
const readThresholds = (flags: FlagRecord) => {
  // A missing or non-numeric flag becomes NaN, which is falsy like 0, so either one turns tracing
  // off instead of making every touch a burst.
  const windowSizeSeconds = Number(flags.touch_spam_report_threshold_window_size_seconds);
  const eventCount = Number(flags.touch_spam_report_threshold_event_count);
  return flags.enable_touch_tracing && windowSizeSeconds && eventCount ? { windowSizeSeconds, eventCount } : null;
};

/** Reports each burst of touches once. */
export const trackTouchEventRateEpic: AppEpic = (action$, state$, { appLog, featureFlags }) => {
  // The gauge and the flag below belong to one run of the epic and aren't kept in the store.
  const gauge = new EventGauge({ maxAgeMillis: 30_000, maxEntries: 120 });
  let isBurstReported = false;
  return action$.pipe(
    actionFilter(notifyTouchStartAction),
    mergeMap(({ payload: { timestampMillis } }) => {
      const thresholds = readThresholds(featureFlags.getFlags());
      if (!thresholds) return EMPTY;
      const { windowSizeSeconds } = thresholds;
      // Recorded before counting, so that the current touch is part of its own window. Touches
      // that arrive while tracing is off are not recorded.
      gauge.recordEvent(timestampMillis);
      const eventCount = gauge.countEventsInWindow(windowSizeSeconds * 1000);
      // Must be worked out before the flag is updated in the next line. With a threshold of 5, the
      // fifth touch reports the burst and the sixth finds it reported. Once a touch counts 4 or
      // fewer, the flag is cleared and the next burst is reported again. Only a touch can clear
      // it, as no timer watches the window.
      const isNew = eventCount >= thresholds.eventCount && !isBurstReported;
      isBurstReported = eventCount >= thresholds.eventCount;
      if (!isNew) return EMPTY;
      const burst = {
        eventCount,
        windowSizeSeconds,
        withOrderAlert: selectVisibleOrderAlertType(state$.value) ?? null,
      };
      appLog.touchSpam(burst);
      return of(notifyTouchSpamAction({ timestampMillis, ...burst }));
    }),
  );
};

/**
 * Epics run after the reducers, so this state already contains the latest touches. The seconds are
 * relative to the moment of the call, which is why it is called only when there is something to
 * report.
 */
const describeTouches = (state: RootState) => {
  const spam = selectLatestTouchSpamEvent(state);
  const latestTouchStartTimestamp = selectLatestTouchStartTimestampMillis(state);
  const spamTiming = getTouchTimingLogProps(spam.timestampMillis);
  const startTiming = getTouchTimingLogProps(latestTouchStartTimestamp);
  return {
    latestTouchSpamTimestamp: spam.timestampMillis,
    secondsSinceLatestTouchSpam: spamTiming.secondsAgo,
    latestTouchSpamProximityClass: spamTiming.proximityClass,
    latestTouchSpamEventCount: spam.eventCount,
    latestTouchSpamEventWindowSeconds: spam.windowSizeSeconds,
    latestTouchSpamEventWithOrderAlert: spam.withOrderAlert,
    latestTouchStartTimestamp,
    secondsSinceLatestTouchStart: startTiming.secondsAgo,
    latestTouchStartProximityClass: startTiming.proximityClass,
  };
};

/** A missed order is the worst that can happen, so it is reported together with the latest touches. */
export const traceDidNotRespondOrdersEpic: AppEpic = (action$, state$, { appLog, featureFlags }) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(() => Boolean(featureFlags.getFlags().enable_missed_order_tracing)),
    tap(({ payload: { ordersMap } }) => {
      // Checks the records, not the polling response that announced the change, because the first fetch may have failed.
      const missedOrderIds = Object.values(ordersMap)
        .filter(({ has_new_state, state }) => has_new_state && state === 'did_not_respond')
        .map(({ order_id }) => order_id);
      // Most fetches end here. An order in 'did_not_respond' whose `has_new_state` is false
      // doesn't count either, which keeps later fetches from reporting it again.
      if (missedOrderIds.length === 0) return;
      const touches = describeTouches(state$.value);
      logger.error('Missed orders - did not respond.', { missedOrderIds, ...touches });
      appLog.missedOrders(missedOrderIds, touches);
    }),
    ignoreElements(),
  );

export const tracingEpics = combineEpics(trackTouchEventRateEpic, traceDidNotRespondOrdersEpic);
