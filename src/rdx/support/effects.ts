import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, EMPTY, filter, map, mergeMap, switchMap, takeUntil, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { startPollingAction, stopPollingAction } from '@/rdx/order/actions';
import { selectProviderIdsWhenLoggedIn } from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { closeSupport, isLaunch } from '@/rdx/webappGateway/slice';
import {
  DEFAULT_SUPPORT_CONVERSATION_COUNT_LONG_POLL_INTERVAL_SECONDS as LONG_INTERVAL_SECONDS,
  maybeStartPollingSupportConversationsAction,
  pollSupportConversationsResultAction,
  DEFAULT_SUPPORT_CONVERSATION_COUNT_SHORT_POLL_INTERVAL_SECONDS as SHORT_INTERVAL_SECONDS,
  selectIsPollingUnreadSupportConversationCounts,
  selectUnreadSupportConversationCountPollingIntervalMillis,
  setSupportConversationPollingIntervalAction,
  startPollingSupportConversationsAction,
  stopPollingSupportConversationsAction,
} from './slice';

export const startFromOrderPollingEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(startPollingAction),
    map(() =>
      maybeStartPollingSupportConversationsAction({ isShortPolling: false, shouldNotChangePollingInterval: true }),
    ),
  );

/** The stop is dispatched before the start, so that it ends the previous timer and not the new one. */
export const maybeStartPollingUnreadConversationsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(maybeStartPollingSupportConversationsAction),
    mergeMap(({ payload }): Action[] => {
      const { value: state } = state$;
      if (!selectIsUserLoggedIn(state) || !selectProviderIdsWhenLoggedIn(state)) return [];
      const isPolling = selectIsPollingUnreadSupportConversationCounts(state);
      const current = selectUnreadSupportConversationCountPollingIntervalMillis(state);
      const seconds = payload.isShortPolling ? SHORT_INTERVAL_SECONDS : LONG_INTERVAL_SECONDS;
      const requested = payload.shouldNotChangePollingInterval ? current : seconds * 1000;
      if (!payload.shouldForceRefresh && isPolling && requested === current) return [];
      return [
        ...(isPolling || payload.shouldForceRefresh ? [stopPollingSupportConversationsAction()] : []),
        setSupportConversationPollingIntervalAction({ pollingIntervalMillis: requested }),
        startPollingSupportConversationsAction({ intervalMillis: requested }),
      ];
    }),
  );

/** Each start replaces the previous timer. Stopping it also cancels its pending requests. */
export const pollUnreadConversationsEpic: AppEpic = (action$, state$, { apiClient }) => {
  const fetchCounts = () =>
    defer(() =>
      apiClient.deliveryProviderClient.deliveryProviderApp.getUnreadSupportCaseCounts({
        provider_ids: selectProviderIdsWhenLoggedIn(state$.value) ?? [],
      }),
    ).pipe(
      map(({ total_count, count_per_provider }) =>
        pollSupportConversationsResultAction({
          unreadConversationCountTotal: total_count,
          unreadConversationCountsPerProvider: count_per_provider,
        }),
      ),
      catchError((error) => {
        logger.error('Failed to poll unread support conversations.', error, 'xhrRes');
        return EMPTY;
      }),
    );
  return action$.pipe(
    actionFilter(startPollingSupportConversationsAction),
    switchMap(({ payload }) =>
      timer(0, payload.intervalMillis).pipe(
        mergeMap(fetchCounts),
        takeUntil(action$.pipe(actionFilter(stopPollingSupportConversationsAction))),
      ),
    ),
  );
};

export const switchToShortPollOnSupportOpen: AppEpic = (action$) =>
  action$.pipe(
    filter(isLaunch),
    map(() => maybeStartPollingSupportConversationsAction({ isShortPolling: true, shouldForceRefresh: true })),
  );

export const switchToLongPollOnSupportClose: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(closeSupport),
    map(() => maybeStartPollingSupportConversationsAction({ isShortPolling: false, shouldForceRefresh: true })),
  );

export const stopFromOrderPollingEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(stopPollingAction),
    map(() => stopPollingSupportConversationsAction()),
  );

export const supportEpics = combineEpics(
  startFromOrderPollingEpic,
  maybeStartPollingUnreadConversationsEpic,
  pollUnreadConversationsEpic,
  switchToShortPollOnSupportOpen,
  switchToLongPollOnSupportClose,
  stopFromOrderPollingEpic,
);
