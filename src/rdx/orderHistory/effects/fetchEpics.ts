/*
 * Turns the three kinds of history requests into platform calls, and their outcomes into success
 * or failure actions. Each epic has its own queue: page ranges, page orders and day totals wait
 * only for earlier requests of the same kind. Orders are converted on the way, with readable names
 * and the day they belong to. For a pull towards newer orders the epics also report its end, while
 * a window that loads well leaves the pull open, because its orders are still to come.
 */
import { concat, concatMap, EMPTY, of } from 'rxjs';
import type { ApiPastOrder } from '@/api/contract/records/history';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { replaceGeorgianUppercaseChars } from '@/foundation/texts/replaceGeorgianUppercaseChars';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  fetchOrderDetailsForOrderHistoryPageAction,
  fetchOrderHistoryPagesForTimeWindowAction,
  fetchTotalsForOrderHistoryDayHeaderAsyncAction,
  newestAllowedTimeWindowReachedAction,
  populateNextNewerPageFlowFinishedAction,
} from '../actions';
import { selectNewestAllowedTimeWindowEndTimestamp } from '../selectors';
import type { HistoricOrder, PageFetchContext } from '../types';
import { getStartOfDaySeconds } from '../types/timeWindows';

const pages = fetchOrderHistoryPagesForTimeWindowAction;
const details = fetchOrderDetailsForOrderHistoryPageAction;
const totals = fetchTotalsForOrderHistoryDayHeaderAsyncAction;

const withReadableName = <Person extends { partial_name: string }>(person: Person): Person => ({
  ...person,
  partial_name: replaceGeorgianUppercaseChars(person.partial_name),
});

/**
 * The day comes from the moment the order began to wait for confirmation, not from its creation.
 * Both people are copied, so the platform's answer stays unchanged.
 */
const toHistoricOrder = (order: ApiPastOrder): HistoricOrder => ({
  ...order,
  dayStartTimestamp: getStartOfDaySeconds(order.order_waiting_confirmation_transition_timestamp),
  eater: withReadableName(order.eater),
  courier: withReadableName(order.courier),
});

/** A pull for newer orders ends with the first response about orders, or with a failure. */
const endPull = (context: PageFetchContext) =>
  context === 'populateNewerPages' ? of(populateNextNewerPageFlowFinishedAction()) : EMPTY;

// These epics send one request at a time, so that fast scrolling doesn't overload the platform.

export const fetchOrderHistoryPagesInTimeWindowEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(pages.request),
    concatMap(({ payload: { providerId, direction: context, ...timeWindow } }) => {
      const { start_ts, end_ts } = timeWindow;
      // Read when the request's turn comes, before the call, so a limit that changes during the
      // call has no effect on this response.
      const newestEnd = selectNewestAllowedTimeWindowEndTimestamp(state$.value);
      return toOutcomeAction(
        {
          success: (reply) =>
            pages.success({
              pages: reply.pages,
              providerId,
              timeWindow: { earlierTimestamp: start_ts, laterTimestamp: end_ts },
              context,
            }),
          failure: (error) => pages.failure({ error, context }),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getOrderHistoryPages2({
            ...timeWindow,
            provider_id: providerId,
          }),
        'Failed to fetch order history pages.',
      ).pipe(
        concatMap((outcome) => {
          if (pages.failure.match(outcome)) return concat(of(outcome), endPull(context));
          // With a limit of 1000, a window ending at 1000 or later is the newest and one ending at
          // 999 isn't. Without a limit in the store no window counts as newest.
          const isNewest = newestEnd !== undefined && end_ts >= newestEnd;
          return isNewest ? of(outcome, newestAllowedTimeWindowReachedAction()) : of(outcome);
        }),
      );
    }),
  );

export const fetchOrderHistoryPageDetailsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(details.request),
    concatMap(({ payload }) => {
      const { providerId, start, end, context } = payload;
      const outcome$ = toOutcomeAction(
        {
          // The request's fields go back with the orders and show which page they belong to; a
          // failure keeps only the direction.
          success: (orders: HistoricOrder[]) => details.success({ ...payload, orders }),
          failure: (error) => details.failure({ error, context }),
        },
        async () => {
          const { deliveryProviderApp } = apiClient.deliveryProviderClient;
          const { orders } = await deliveryProviderApp.getOrderHistoryDetails2({ provider_id: providerId, start, end });
          return orders.map(toHistoricOrder);
        },
        'Failed to fetch order details for history page.',
      );
      // concat holds the end of the pull back until the outcome is out, be it a success or a
      // failure.
      return concat(outcome$, endPull(context));
    }),
  );

export const fetchTotalsForOrderHistoryDayHeaderEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(totals.request),
    concatMap(({ payload: { providerId, dayStartTimestamp, ...timeWindow } }) =>
      toOutcomeAction(
        {
          // The call is the same as for page ranges, but only the totals are kept. The day isn't
          // sent to the platform; it only labels the outcome.
          success: ({ total_order_count, totals_by_currency }) =>
            totals.success({ total_order_count, totals_by_currency, dayStartTimestamp }),
          failure: (error) => totals.failure({ error, dayStartTimestamp }),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getOrderHistoryPages2({
            ...timeWindow,
            provider_id: providerId,
          }),
        'Failed to fetch order history day header totals.',
      ),
    ),
  );
