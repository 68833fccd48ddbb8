import { map, of, startWith, switchMap } from 'rxjs';
import { config } from '@/config';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  cleanupOrderHistoryAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
  newestAllowedTimeWindowReachedAction,
  populateNextOlderPageAction,
  setNewestAllowedTimeWindowEndTimestampAction,
} from '@/rdx/orderHistory/actions';
import { getFullDayTimeWindowUpTo } from '@/rdx/orderHistory/types/timeWindows';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  fetchOrderHistoryPageDetailsEpic,
  fetchOrderHistoryPagesInTimeWindowEpic,
  fetchTotalsForOrderHistoryDayHeaderEpic,
} from './fetchEpics';
import { navigateToOrderDetailsFromAnywhereEpic } from './navigateToOrderDetailsFromAnywhereEpic';
import {
  fetchNewerOrderHistoryPagesEpic,
  fetchOlderOrderHistoryPagesEpic,
  populateNextNewerPageEpic,
  populateNextOlderPageEpic,
} from './pageEpics';
import { rateCourierEpic } from './rateCourierEpic';
import { requestPages } from './requests';

/** The next account must not see the last one's orders. */
const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    map(() => cleanupOrderHistoryAction()),
  );

/** Loads the time window up to the end of today, and then its first page of orders. */
const initializeOrderHistoryEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(initializeOrderHistoryStartingFromNewestOrdersAction),
    switchMap(({ payload: { providerId } }) => {
      const timeWindow = getFullDayTimeWindowUpTo(
        TarvAdjustedDate.nowSeconds(),
        config.maxOrderHistoryTimeWindowSizeInDays,
      );
      return of(
        cleanupOrderHistoryAction(),
        newestAllowedTimeWindowReachedAction(),
        setNewestAllowedTimeWindowEndTimestampAction({ timestamp: timeWindow.laterTimestamp }),
        requestPages(timeWindow, providerId, 'populateOlderPages'),
        populateNextOlderPageAction({ providerId }),
      );
    }),
  );

/** Restarts the handler at each clean-up, which cancels its pending requests. */
const untilCleanup =
  (epic: AppEpic): AppEpic =>
  (action$, ...tools) =>
    action$.pipe(
      actionFilter(cleanupOrderHistoryAction),
      startWith(null),
      switchMap(() => epic(action$, ...tools)),
    );

export const orderHistoryEpic: AppEpic = combineEpics(
  initializeOrderHistoryEpic,
  navigateToOrderDetailsFromAnywhereEpic,
  untilCleanup(
    combineEpics(
      fetchOrderHistoryPagesInTimeWindowEpic,
      fetchOrderHistoryPageDetailsEpic,
      populateNextOlderPageEpic,
      populateNextNewerPageEpic,
      fetchOlderOrderHistoryPagesEpic,
      fetchNewerOrderHistoryPagesEpic,
      fetchTotalsForOrderHistoryDayHeaderEpic,
    ),
  ),
  rateCourierEpic,
  cleanupEpic,
);
