/*
 * Decides what to load next while staff move through the history, and leaves the fetching to other
 * epics through request actions. The windows in the store run from newest to oldest. In both
 * directions a step first looks there for the next page; if there is none, it has a further window
 * fetched and repeats itself after the response. Going back ends after a long empty stretch or at
 * the provider's creation, going forward at the newest allowed window. The start and the clean-up
 * of the history are handled here as well.
 */
import type { Action } from '@reduxjs/toolkit';
import {
  concat,
  concatMap,
  EMPTY,
  exhaustMap,
  filter,
  map,
  merge,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { config } from '@/config';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  cleanupOrderHistoryAction,
  fetchNewerOrderHistoryPagesAction,
  fetchOlderOrderHistoryPagesAction,
  fetchOrderHistoryPagesForTimeWindowAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
  newestAllowedTimeWindowReachedAction,
  oldestAllowedTimeWindowReachedAction,
  populateNextNewerPageFlowFinishedAction,
  populateNextNewerPageFlowStartedAction,
  populateNextOlderPageAction,
  setNewestAllowedTimeWindowEndTimestampAction,
} from '@/rdx/orderHistory/actions';
import { findNextNewerPage, findNextOlderPage } from '@/rdx/orderHistory/reducers/windowPages';
import {
  selectIsNewestAllowedTimeWindowReached,
  selectIsOldestAllowedTimeWindowReached,
  selectOlderOrdersEmptyPageSequenceStartTimestamp,
} from '@/rdx/orderHistory/selectors';
import { getFullDayTimeWindowUpTo, getNextNewerTimeWindow } from '@/rdx/orderHistory/types/timeWindows';
import { selectProviderInfoByProviderId } from '@/rdx/provider/selectors';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { requestDetails, requestPages } from './requests';

const { success, failure } = fetchOrderHistoryPagesForTimeWindowAction;

/** Loads the time window up to the end of today, and then its first page of orders. */
export const initializeOrderHistoryEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(initializeOrderHistoryStartingFromNewestOrdersAction),
    switchMap(({ payload: { providerId } }) => {
      const timeWindow = getFullDayTimeWindowUpTo(
        TarvAdjustedDate.nowSeconds(),
        config.maxOrderHistoryTimeWindowSizeInDays,
      );
      // The first window already reaches the end of today, so the newest limit counts as reached
      // before the response is there. The end of this window is stored as that limit.
      return of(
        cleanupOrderHistoryAction(),
        newestAllowedTimeWindowReachedAction(),
        setNewestAllowedTimeWindowEndTimestampAction({ timestamp: timeWindow.laterTimestamp }),
        requestPages(timeWindow, providerId, 'populateOlderPages'),
        populateNextOlderPageAction({ providerId }),
      );
    }),
  );

/**
 * Emits when the next older window is loaded, or when there is none. Completes if loading fails; the next request then
 * tries again.
 */
const untilOlderWindow = (action$: Observable<Action>) =>
  merge(
    action$.pipe(
      actionFilter(success),
      filter(({ payload }) => payload.context === 'populateOlderPages'),
    ),
    action$.pipe(actionFilter(oldestAllowedTimeWindowReachedAction)),
  ).pipe(
    take(1),
    takeUntil(
      action$.pipe(
        actionFilter(failure),
        filter(({ payload }) => payload.context === 'populateOlderPages'),
      ),
    ),
  );

/**
 * Fetches the orders of the next older page, and looks for it in older windows if necessary. Further requests are ignored
 * until it is found, because they mean the same page.
 */
export const populateNextOlderPageEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(populateNextOlderPageAction),
    exhaustMap(({ payload }): Observable<Action> => {
      const page = findNextOlderPage(state$.value.orderHistory.pages);
      if (page) return of(requestDetails(page, payload.providerId, 'populateOlderPages'));
      if (selectIsOldestAllowedTimeWindowReached(state$.value)) return EMPTY;
      // On a first load no window is in the store yet. The fetch action then does nothing, and the
      // wait ends with the response to the window that initialization requested. The wait must
      // complete after one value, because exhaustMap ignores the repeated action as long as it
      // runs.
      return concat(
        of(fetchOlderOrderHistoryPagesAction(payload)),
        untilOlderWindow(action$).pipe(map(() => populateNextOlderPageAction(payload))),
      );
    }),
  );

/** After windows without orders, older ones are still fetched for a while, but none from before the provider existed. */
const mayHaveOlderOrders = (state: RootState, providerId: number, earlierTimestamp: number) => {
  // The search runs back in time, so the empty stretch is its newest point minus the start of the
  // window in question. With a limit of 300 and a stretch from 900, a window from 600 passes (300
  // isn't more than 300), one from 599 doesn't. If no stretch is recorded, the difference is 0.
  const emptySince = selectOlderOrdersEmptyPageSequenceStartTimestamp(state) ?? earlierTimestamp;
  // An unknown provider or creation time becomes 0, and the return line then refuses older
  // windows.
  const created = selectProviderInfoByProviderId(state, providerId)?.created ?? 0;
  const isLongEmpty = emptySince - earlierTimestamp > config.maxOrderHistoryTimeToQueryForEmptyPages;
  return !isLongEmpty && created !== 0 && earlierTimestamp > created;
};

export const fetchOlderOrderHistoryPagesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOlderOrderHistoryPagesAction),
    concatMap(({ payload: { providerId } }) => {
      const oldest = state$.value.orderHistory.pages.at(-1);
      // The first window is still loading.
      if (!oldest) return EMPTY;
      // Steps one second back from the oldest window: if that begins at 86400, the new one is
      // sought up to 86399, outside the range already loaded.
      const timeWindow = getFullDayTimeWindowUpTo(
        oldest.timeWindow.earlierTimestamp - 1,
        config.maxOrderHistoryTimeWindowSizeInDays,
      );
      // A window with orders leads on to another one without further checks. The limits are asked
      // only after an empty window.
      const shouldFetch =
        !oldest.isEmptyTimeWindow || mayHaveOlderOrders(state$.value, providerId, timeWindow.earlierTimestamp);
      // Either action releases the waiting older step: the request through its response, the limit
      // directly. The step then runs again and, at the limit, stops.
      return of(
        shouldFetch
          ? requestPages(timeWindow, providerId, 'populateOlderPages')
          : oldestAllowedTimeWindowReachedAction(),
      );
    }),
  );

/** A pull fetches the orders of the next newer page, and skips windows without orders. */
export const populateNextNewerPageEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(populateNextNewerPageFlowStartedAction),
    switchMap(({ payload }): Observable<Action> => {
      const page = findNextNewerPage(state$.value.orderHistory.pages);
      if (page) return of(requestDetails(page, payload.providerId, 'populateNewerPages'));
      // The pull has to be finished here, since no request follows that could end it.
      if (selectIsNewestAllowedTimeWindowReached(state$.value)) return of(populateNextNewerPageFlowFinishedAction());
      const newerWindow$ = action$.pipe(
        actionFilter(fetchOrderHistoryPagesForTimeWindowAction.success),
        filter((response) => response.payload.context === 'populateNewerPages'),
        take(1),
        takeUntil(action$.pipe(actionFilter(populateNextNewerPageFlowFinishedAction))),
      );
      // The repeated action comes back through switchMap and takes the place of this pull, so
      // empty windows lead on until a page or the limit is found.
      return concat(
        of(fetchNewerOrderHistoryPagesAction(payload)),
        newerWindow$.pipe(map(() => populateNextNewerPageFlowStartedAction(payload))),
      );
    }),
  );

export const fetchNewerOrderHistoryPagesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchNewerOrderHistoryPagesAction),
    concatMap(({ payload: { providerId } }) => {
      const newest = state$.value.orderHistory.pages[0];
      if (!newest || selectIsNewestAllowedTimeWindowReached(state$.value)) return EMPTY;
      return of(requestPages(getNextNewerTimeWindow(newest.timeWindow), providerId, 'populateNewerPages'));
    }),
  );

/** The next account must not see the last one's orders. */
export const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    map(() => cleanupOrderHistoryAction()),
  );
