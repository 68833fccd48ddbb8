/*
 * Handles a pull for newer orders. A pull either requests the orders of a known page, ends because
 * the newest window is reached, or has a newer window fetched and then starts over with the longer
 * list. The second epic turns the wish for a window into a request, counted from the newest window
 * in the store.
 */
import type { Action } from '@reduxjs/toolkit';
import { concat, concatMap, EMPTY, filter, map, type Observable, of, switchMap, take, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  fetchNewerOrderHistoryPagesAction,
  fetchOrderHistoryPagesForTimeWindowAction,
  populateNextNewerPageFlowFinishedAction,
  populateNextNewerPageFlowStartedAction,
} from '../actions';
import { findNextNewerPage } from '../reducers/windowPages';
import { selectIsNewestAllowedTimeWindowReached } from '../selectors';
import { getNextNewerTimeWindow } from '../types/timeWindows';
import { requestDetails, requestPages } from './requests';

/** A pull gives the orders of one more page. Windows without orders are passed over. The newest pull counts. */
export const populateNextNewerPageEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(populateNextNewerPageFlowStartedAction),
    switchMap(({ payload }): Observable<Action> => {
      const page = findNextNewerPage(state$.value.orderHistory.pages);
      if (page) return of(requestDetails(page, payload.providerId, 'populateNewerPages'));
      if (selectIsNewestAllowedTimeWindowReached(state$.value)) return of(populateNextNewerPageFlowFinishedAction());
      // A failed window needs no case of its own here: the fetch epic reports the end of the pull
      // after it, and that stops the wait. take(1) keeps later windows from restarting the pull
      // again.
      const newerWindow$ = action$.pipe(
        actionFilter(fetchOrderHistoryPagesForTimeWindowAction.success),
        filter((answer) => answer.payload.context === 'populateNewerPages'),
        take(1),
        takeUntil(action$.pipe(actionFilter(populateNextNewerPageFlowFinishedAction))),
      );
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
      // The list runs from new to old, so the first entry is the newest.
      const newest = state$.value.orderHistory.pages[0];
      if (!newest || selectIsNewestAllowedTimeWindowReached(state$.value)) return EMPTY;
      return of(requestPages(getNextNewerTimeWindow(newest.timeWindow), providerId, 'populateNewerPages'));
    }),
  );
