import type { Action } from '@reduxjs/toolkit';
import { filter, type Observable } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { runOrderCommandAction } from '../actions';
import { checkOrderCommandHasLoadingIndicator } from '../types';

/** Whatever staff, or the app, ask the platform to do with an order from now on. */
export const getNewerCommands = (action$: Observable<Action>, orderId: string) =>
  action$.pipe(
    actionFilter(runOrderCommandAction),
    filter(({ payload }) => payload.payload.order_id === orderId && checkOrderCommandHasLoadingIndicator(payload)),
  );
