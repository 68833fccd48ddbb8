/*
 * Joins the epics of the order history into one. Fetching and paging run inside a wrapper that
 * starts them afresh at each clean-up, while the start, the jump to an order, the courier rating
 * and the clean-up trigger run beside it.
 */
import { startWith, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { cleanupOrderHistoryAction } from '@/rdx/orderHistory/actions';
import {
  fetchOrderHistoryPageDetailsEpic,
  fetchOrderHistoryPagesInTimeWindowEpic,
  fetchTotalsForOrderHistoryDayHeaderEpic,
} from './fetchEpics';
import { navigateToOrderDetailsFromAnywhereEpic } from './navigateToOrderDetailsFromAnywhereEpic';
import {
  cleanupEpic,
  fetchNewerOrderHistoryPagesEpic,
  fetchOlderOrderHistoryPagesEpic,
  initializeOrderHistoryEpic,
  populateNextNewerPageEpic,
  populateNextOlderPageEpic,
} from './pageEpics';
import { rateCourierEpic } from './rateCourierEpic';

/** Restarts the epic at each clean-up, which cancels its pending requests. */
const untilCleanup =
  (epic: AppEpic): AppEpic =>
  (action$, ...tools) =>
    action$.pipe(
      actionFilter(cleanupOrderHistoryAction),
      startWith(null),
      switchMap(() => epic(action$, ...tools)),
    );

/**
 * Initialization and the jump dispatch the clean-up themselves and go on with requests after it.
 * Inside the wrapper their own clean-up would cancel them halfway. The restarted fetch epics then
 * receive those requests.
 */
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
