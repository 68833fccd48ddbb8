import { startWith, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { cleanupOrderHistoryAction } from '../actions';
import { cleanupEpic } from './cleanupEpic';
import {
  fetchOrderHistoryPageDetailsEpic,
  fetchOrderHistoryPagesInTimeWindowEpic,
  fetchTotalsForOrderHistoryDayHeaderEpic,
} from './fetchEpics';
import { initializeOrderHistoryEpic } from './initializeOrderHistoryEpic';
import { navigateToOrderDetailsFromAnywhereEpic } from './navigateToOrderDetailsFromAnywhereEpic';
import { fetchNewerOrderHistoryPagesEpic, populateNextNewerPageEpic } from './newerPagesEpics';
import { fetchOlderOrderHistoryPagesEpic, populateNextOlderPageEpic } from './olderPagesEpics';
import { rateCourierEpic } from './rateCourierEpic';

/** Begins anew with each clean-up: answers to what was asked before it come to nothing. */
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
