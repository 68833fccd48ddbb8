import { groupBy, type MonoTypeOperatorFunction, mergeMap, throttleTime, timer } from 'rxjs';

interface ThrottleConfig {
  isLeading: boolean;
  isTrailing: boolean;
  /** Closes a group this long after its first action; without it, a group lasts as long as the stream. */
  groupExpiryMillis?: number;
}

export const defaultThrottleByGroupConfig: ThrottleConfig = { isLeading: true, isTrailing: false };

/** Throttles the stream separately for each key. */
export const throttleByGroup = <Value, Key>(
  getKey: (value: Value) => Key,
  windowMillis: number,
  config: Partial<ThrottleConfig> = {},
): MonoTypeOperatorFunction<Value> => {
  const { isLeading, isTrailing, groupExpiryMillis } = { ...defaultThrottleByGroupConfig, ...config };
  const duration = groupExpiryMillis === undefined ? undefined : () => timer(groupExpiryMillis);
  return (source$) =>
    source$.pipe(
      groupBy(getKey, { duration }),
      mergeMap((group$) =>
        group$.pipe(throttleTime(windowMillis, undefined, { leading: isLeading, trailing: isTrailing })),
      ),
    );
};
