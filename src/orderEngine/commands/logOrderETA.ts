import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import type { logOrderETAAction } from '@/rdx/order/actions';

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
