/*
 * Reports what happens to orders: commands, announced times, alerts, newly fetched orders and taps
 * on rows. Each epic listens for one order action and takes the data either from its payload or,
 * for taps, from the state as the reducers have left it. Events whose order or required field is
 * absent are left out, and no actions are emitted.
 */
import { filter, ignoreElements, mergeMap, of, tap } from 'rxjs';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  announceEtaChangeForOrder,
  fetchOrdersAsyncAction,
  focusOrderAction,
  runOrderCommandAction,
  showOrderAlertAction,
  updateOrdersMap,
} from '@/rdx/order/actions';
import { selectFirstNewOrder, selectOrderById } from '@/rdx/order/selectors';
import { isBaseVirtualOrder } from '@/rdx/order/types';

/**
 * The alert is reported when this time runs out, even if no orders have come. A fetch that
 * succeeds earlier ends the wait at once. Each alert has its own wait, so two alerts in a row give
 * two events.
 */
const LONGEST_WAIT_FOR_ORDERS_IN_MS = 2000;

/** Reports every command, also automatic ones and those that fail later. */
export const trackOrderCommandEvents: AppEpic = (action$, _, { analytics: { events } }) =>
  action$.pipe(
    actionFilter(runOrderCommandAction),
    tap(({ payload: { type, payload } }) => {
      const { order_id: orderId, delay_time_in_seconds: newCookingTimeSeconds, reason: rejectionReason } = payload;
      // Every event below needs an order id. The checks on `type` exclude each other, so a command
      // reports one event at most.
      if (!orderId) return;
      if (type === 'DO_ACCEPT') events.newOrderAccepted({ orderId });
      // Compares with `undefined`, so a delay of 0 seconds is still reported.
      if (type === 'DO_DELAY' && newCookingTimeSeconds !== undefined) {
        events.newOrderAcceptedWithCookingTimeAdjustment({ orderId, newCookingTimeSeconds });
      }
      // A rejection without a reason reports nothing.
      if (type === 'DO_REJECT' && rejectionReason) events.newOrderRejectionRequested({ orderId, rejectionReason });
    }),
    ignoreElements(),
  );

export const trackChangeEtaOrderEvents: AppEpic = (action$, _, { analytics }) =>
  action$.pipe(
    actionFilter(announceEtaChangeForOrder),
    tap(({ payload }) => {
      // One action can announce times for several orders, and each gets its own event. An empty
      // list reports nothing.
      for (const { orderId, etaComputedAtOrderState, expectedTimeWhenPreparationIsReadyInSeconds } of payload) {
        analytics.events.etaShownToProviderForOrder({
          orderId,
          etaComputedAtOrderState,
          expectedPreparationDurationInSeconds: expectedTimeWhenPreparationIsReadyInSeconds,
        });
      }
    }),
    ignoreElements(),
  );

/** Waits for the orders, because the alert may be shown before its order is fetched. */
export const trackIncomingOrderOverlayShownEvent: AppEpic = (action$, _, { analytics }) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    mergeMap(() =>
      action$.pipe(
        waitForOneOf(fetchOrdersAsyncAction.success, LONGEST_WAIT_FOR_ORDERS_IN_MS, { emitOnComplete: of(undefined) }),
      ),
    ),
    tap(() => analytics.events.newOrderOverlayShown()),
    ignoreElements(),
  );

/** A tap on the alert opens the first new order. */
export const trackIncomingOrderOverlayTappedEvent: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(updateOrdersMap),
    filter(({ payload }) => Boolean(payload.shouldSelectFirstIncomingOrder && payload.isActionSourceOrderAlert)),
    tap(() => {
      // The lookup runs after the reducers have handled the update. If no new order is left by
      // then, the tap is not reported.
      const first = selectFirstNewOrder(state$.value);
      if (first) analytics.events.newOrderOverlayTapped({ orderId: first.full_order_id });
    }),
    ignoreElements(),
  );

export const trackNewOrderEvents: AppEpic = (action$, _, { analytics: { events } }) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    tap(({ payload }) => {
      // Reads the fetched orders from the payload, so it doesn't depend on how the state merges
      // them.
      for (const order of Object.values(payload.ordersMap)) {
        // An order must be new and still wait for confirmation. Virtual orders are skipped even if
        // both hold.
        if (!order.is_new || order.state !== 'waiting_confirmation' || isBaseVirtualOrder(order)) continue;
        const { full_order_id: orderId, scheduled_order } = order;
        events.newOrderReceived({ orderId });
        // An order without a schedule gives `undefined` here and reports its arrival alone. A
        // scheduled one reports two events: its arrival, then its pickup time.
        const expectedPickupTimestamp = scheduled_order?.pick_up_timestamp;
        if (expectedPickupTimestamp === undefined) continue;
        events.etaInitiallyShownToProviderForScheduledOrder({ orderId, expectedPickupTimestamp });
      }
    }),
    ignoreElements(),
  );

export const trackOrderRowTapEvents: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(focusOrderAction),
    tap(({ payload: { orderId } }) => {
      // The order may be unknown to the state; then both checks fail and nothing is reported.
      // Otherwise one event is reported at most, because the checks ask for different states.
      const order = selectOrderById(state$.value, orderId);
      if (order?.is_new && order.state === 'waiting_confirmation') analytics.events.newOrderRowTapped({ orderId });
      if (order?.state === 'did_not_respond') analytics.events.didNotRespondOrderRowTapped({ orderId });
    }),
    ignoreElements(),
  );
