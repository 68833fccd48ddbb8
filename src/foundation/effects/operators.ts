import type { Action } from '@reduxjs/toolkit';
import {
  combineLatest,
  EMPTY,
  filter,
  groupBy,
  isObservable,
  type MonoTypeOperatorFunction,
  mergeMap,
  type Observable,
  type OperatorFunction,
  of,
  switchMap,
  take,
  throttleTime,
  timeout,
  timer,
} from 'rxjs';

// Operators for epics: they select actions from the stream, and wait for other work.

/** An action creator of Redux Toolkit, or anything else that has its `type` and `match`. */
export interface Creator<Made extends Action = Action> {
  type: string;
  match(action: unknown): action is Made;
}

type Creators<Made extends Action = Action> = Creator<Made> | readonly Creator<Made>[];

/** Lets only actions of the given creators pass. It looks up the type in a set, because every epic filters every action. */
export const actionFilter = <Made extends Action>(creators: Creators<Made>): OperatorFunction<Action, Made> => {
  const types = new Set([creators].flat().map(({ type }) => type));
  return filter((action: Action): action is Made => types.has(action.type));
};

interface AsyncOutcomes {
  success: { type: string };
  failure: { type: string };
}

export const createFromAsyncAction = <Made extends Action>(action$: Observable<Action>, creators: Creators<Made>) =>
  action$.pipe(actionFilter(creators));

export const isAsyncActionSuccess = ({ success }: AsyncOutcomes, action: Action) => action.type === success.type;

export const isAsyncActionFailed = ({ failure }: AsyncOutcomes, action: Action) => action.type === failure.type;

interface ThrottleConfig {
  isLeading: boolean;
  isTrailing: boolean;
  /** Closes a group this long after its first action; without it, a group lasts as long as the stream. */
  groupExpiryMillis?: number;
}

const defaultThrottleByGroupConfig: ThrottleConfig = { isLeading: true, isTrailing: false };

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

/** What a wait emits at its end: the values of a stream, the result of a function, or the value itself. */
type Output<Value> = Observable<Value> | (() => Value) | Value | null;

interface WaitOptions<Value> {
  emitOnSuccess?: Output<Value>;
  emitOnTimeout?: Output<Value>;
  /** The fallback for the two outputs above. */
  emitOnComplete?: Output<Value>;
}

interface WaitForAllOptions<Value> extends WaitOptions<Value> {
  payloadFilter?: (action: Action) => boolean;
}

type Wait<Value> = (action$: Observable<Action>) => Observable<Value>;

const isFunction = (value: unknown): value is () => never => typeof value === 'function';

const prepare = <Value>(output: Output<Value> | undefined): Observable<Value> => {
  if (output === null || output === undefined) return EMPTY;
  if (isObservable(output)) return output;
  return of(isFunction(output) ? output() : (output as Value));
};

const settle = <Value>(arrival$: Observable<unknown>, limit: number, options: WaitOptions<Value>) => {
  const onTimeout$ = prepare(options.emitOnTimeout ?? options.emitOnComplete);
  return arrival$.pipe(
    take(1),
    switchMap(() => prepare(options.emitOnSuccess ?? options.emitOnComplete)),
    timeout({ each: limit, with: () => onTimeout$ }),
  );
};

/** Waits for the first action of any of the creators, at most `limit` milliseconds. */
export const waitForOneOf =
  <Value = never>(creators: Creators, limit: number, options: WaitOptions<Value> = {}): Wait<Value> =>
  (action$) =>
    settle(action$.pipe(actionFilter(creators)), limit, options);

/** Waits for at least one action of every creator, in any order, at most `limit` milliseconds. */
export const waitForAllOf =
  <Value = never>(
    creators: readonly Creator[],
    limit: number,
    { payloadFilter = () => true, ...options }: WaitForAllOptions<Value> = {},
  ): Wait<Value> =>
  (action$) => {
    const arrivals = creators.map((creator) => action$.pipe(actionFilter(creator), filter(payloadFilter), take(1)));
    return settle(combineLatest(arrivals), limit, options);
  };
