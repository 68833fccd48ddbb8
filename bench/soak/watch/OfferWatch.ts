import type { Action } from '@reduxjs/toolkit';
import { confirmCashReceivedAction } from '@/rdx/cash/slice';
import {
  confirmMockScheduledOrderStartPreparationAction,
  fetchOrderAndSetOptimisticState,
  runOrderCommandAction,
} from '@/rdx/order/actions';
import { checkOrderCommandHasLoadingIndicator, type OrderInfo, toOrderNumber } from '@/rdx/order/types';
import type { App } from '../app/App';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Dismissing a failed order is left out, because the app does that without the platform. */
const describeOffer = ({ commands: [, main], state }: OrderInfo) =>
  main && !main.disabled && main.type !== 'DO_DISMISS' ? `${main.type} in ${state}` : '';

const isSuccess = (action: Action): action is Action & { payload: { orderId: string } } =>
  (fetchOrderAndSetOptimisticState.match(action) && !action.payload.isForMockTransition) ||
  // Only if the cash was received: otherwise staff are asked again.
  confirmCashReceivedAction.success.match(action);

/** Checks that an order no longer offers a command that has succeeded. Otherwise staff would repeat it. */
export class OfferWatch implements Watch {
  /** What each order offered when staff last gave it a command. */
  private readonly offers = new Map<string, string>();
  /** Orders whose last command has succeeded. */
  private readonly done = new Set<string>();
  /** Scheduled orders whose preparation staff have started. Only the tablet knows this, so it must never forget it. */
  private readonly started = new Set<string>();

  constructor(private readonly findings: Findings) {}

  onAction(action: Action, app: App) {
    if (confirmMockScheduledOrderStartPreparationAction.match(action)) {
      this.findings.cases.started += 1;
      this.started.add(action.payload.orderId);
    }
    if (isSuccess(action)) {
      this.findings.cases.again += 1;
      this.done.add(action.payload.orderId);
    }
    if (!runOrderCommandAction.match(action) || !checkOrderCommandHasLoadingIndicator(action.payload)) return;
    const order = app.getState().order.ordersMap[action.payload.payload.order_id ?? ''];
    if (!order) return;
    this.offers.set(order.full_order_id, describeOffer(order));
    this.done.delete(order.full_order_id);
  }

  tick(app: App) {
    const { ordersMap, pendingActions } = app.getState().order;
    for (const orderId of this.started) {
      if (ordersMap[orderId]?.is_scheduled_order_preparation_confirmed !== false) continue;
      this.started.delete(orderId);
      this.findings.add('started', `order ${orderId}`, toOrderNumber(orderId));
    }
    for (const orderId of this.done) {
      const order = ordersMap[orderId];
      const offer = this.offers.get(orderId);
      const isOver = !offer || !order || describeOffer(order) !== offer;
      if (!isOver && orderId in pendingActions) continue;
      this.done.delete(orderId);
      this.offers.delete(orderId);
      if (!isOver) this.findings.add('again', `order ${orderId} offers ${offer}`, toOrderNumber(orderId));
    }
    for (const orderId of this.offers.keys()) if (!ordersMap[orderId]) this.offers.delete(orderId);
  }

  reset() {
    this.offers.clear();
    this.done.clear();
  }
}
