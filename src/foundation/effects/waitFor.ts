import type { Action } from '@reduxjs/toolkit';
import { combineLatest, EMPTY, filter, isObservable, type Observable, of, switchMap, take, timeout } from 'rxjs';
import { actionFilter, type Creator, type Creators } from './actionFilter';

/** What a wait gives in the end: a stream to follow, a function whose value is given, or the value itself. */
type Output<Value> = Observable<Value> | (() => Value) | Value | null;

interface WaitOptions<Value> {
  emitOnSuccess?: Output<Value>;
  emitOnTimeout?: Output<Value>;
  /** Stands in for whichever of the two is absent. */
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

/** Waits until one action of every creator has come, in any order, at most `limit` milliseconds. */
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
