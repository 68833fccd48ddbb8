import type { Action } from '@reduxjs/toolkit';
import { type MonoTypeOperatorFunction, type Observable, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { cleanupStoreAction } from '@/rdx/system/slice';

/** Cancels pending work at a logout, so that a late response can't bring data of the account to the next one. */
export const untilStoreCleanup = <Value>(action$: Observable<Action>): MonoTypeOperatorFunction<Value> =>
  takeUntil(action$.pipe(actionFilter(cleanupStoreAction)));
