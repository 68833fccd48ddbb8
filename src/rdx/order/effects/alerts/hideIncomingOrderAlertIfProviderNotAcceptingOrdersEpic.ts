import type { Action } from '@reduxjs/toolkit';
import { filter, map, mergeMap, switchMap, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { hideOrderAlertAction, showOrderAlertAction } from '../../actions';
import {
  selectActiveOrderIds,
  selectKitchenReadiness,
  selectVisibleOrderAlertTimestamp,
  selectVisibleOrderAlertType,
} from '../../selectors';

const isStillVisible = (state: RootState, timestamp: number) =>
  selectVisibleOrderAlertType(state) === 'incomingOrder' && selectVisibleOrderAlertTimestamp(state) === timestamp;

/** A closed kitchen is told of a new order, but not kept awake by it. */
export const hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic: AppEpic = (action$, state$, { appLog, config }) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    // `debounceTime` reckons by the device clock: set back meanwhile, it would let a closed kitchen ring for hours.
    switchMap(({ payload }) => timer(config.incomingOrderModalTimeoutWhenOffline).pipe(map(() => payload))),
    mergeMap(({ timestamp: shownAt }): Action[] => {
      const { value: state } = state$;
      const { isClosed, isProviderAvailable, isWithinWorkingHours } = selectKitchenReadiness(state);
      if (!isClosed || !isStillVisible(state, shownAt)) return [];

      const activeOrderIds = selectActiveOrderIds(state);
      appLog.incomingOrderAlertTruncated({ isProviderAvailable, isWithinWorkingHours, activeOrderIds });
      const timestamp = TarvAdjustedDate.now();
      return [hideOrderAlertAction({ alertType: 'incomingOrder', timestamp, isAutomatedWhenNotAcceptingOrders: true })];
    }),
  );
