/*
 * Starts the history afresh for a provider. One action becomes a fixed series: clear, set the
 * newest limit, request the page ranges of the latest window, and ask for the first page of
 * orders.
 */
import { of, switchMap } from 'rxjs';
import { config } from '@/config';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  cleanupOrderHistoryAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
  newestAllowedTimeWindowReachedAction,
  populateNextOlderPageAction,
  setNewestAllowedTimeWindowEndTimestampAction,
} from '../actions';
import { getFullDayTimeWindowUpTo } from '../types/timeWindows';
import { requestPages } from './requests';

/** Begins with the window up to the end of today, and shows its first page as soon as it is known. */
export const initializeOrderHistoryEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(initializeOrderHistoryStartingFromNewestOrdersAction),
    switchMap(({ payload: { providerId } }) => {
      const timeWindow = getFullDayTimeWindowUpTo(
        TarvAdjustedDate.nowSeconds(),
        config.maxOrderHistoryTimeWindowSizeInDays,
      );
      // The clean-up has to come first, since it cancels running page requests. The last action
      // finds no page yet and waits for the window requested just before it.
      return of(
        cleanupOrderHistoryAction(),
        newestAllowedTimeWindowReachedAction(),
        setNewestAllowedTimeWindowEndTimestampAction({ timestamp: timeWindow.laterTimestamp }),
        requestPages(timeWindow, providerId, 'populateOlderPages'),
        populateNextOlderPageAction({ providerId }),
      );
    }),
  );
