import type { Action } from '@reduxjs/toolkit';
import { type MonoTypeOperatorFunction, type Observable, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { cleanupStoreAction } from '@/rdx/system/slice';

/** Ends what is under way when the account leaves: a late answer must bring nothing of it to the next one. */
export const untilStoreCleanup = <Value>(action$: Observable<Action>): MonoTypeOperatorFunction<Value> =>
  takeUntil(action$.pipe(actionFilter(cleanupStoreAction)));
