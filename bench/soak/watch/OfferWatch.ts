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

/** What the platform is never asked for, it cannot have taken: an order that failed is put away here alone. */
const describeOffer = ({ commands: [, main], state }: OrderInfo) =>
  main && !main.disabled && main.type !== 'DO_DISMISS' ? `${main.type} in ${state}` : '';

const isTaken = (action: Action): action is Action & { payload: { orderId: string } } =>
  (fetchOrderAndSetOptimisticState.match(action) && !action.payload.isForMockTransition) ||
  // A courier who did not hand the cash over is asked again.
  confirmCashReceivedAction.success.match(action);

/** What the platform took, an order does not offer once more: staff would do it twice. */
export class OfferWatch implements Watch {
  /** What each order offered when it was last told to do something. */
  private readonly offers = new Map<string, string>();
  private readonly taken = new Set<string>();
  /** Scheduled orders whose preparation staff began. Nobody but the tablet knows of it, and it has to for good. */
  private readonly started = new Set<string>();

  constructor(private readonly findings: Findings) {}

  onAction(action: Action, app: App) {
    if (confirmMockScheduledOrderStartPreparationAction.match(action)) {
      this.findings.cases.started += 1;
      this.started.add(action.payload.orderId);
    }
    if (isTaken(action)) {
      this.findings.cases.again += 1;
      this.taken.add(action.payload.orderId);
    }
    if (!runOrderCommandAction.match(action) || !checkOrderCommandHasLoadingIndicator(action.payload)) return;
    const order = app.getState().order.ordersMap[action.payload.payload.order_id ?? ''];
    if (!order) return;
    this.offers.set(order.full_order_id, describeOffer(order));
    this.taken.delete(order.full_order_id);
  }

  tick(app: App) {
    const { ordersMap, pendingActions } = app.getState().order;
    for (const orderId of this.started) {
      if (ordersMap[orderId]?.is_scheduled_order_preparation_confirmed !== false) continue;
      this.started.delete(orderId);
      this.findings.add('started', `order ${orderId}`, toOrderNumber(orderId));
    }
    for (const orderId of this.taken) {
      const order = ordersMap[orderId];
      const offer = this.offers.get(orderId);
      const isOver = !offer || !order || describeOffer(order) !== offer;
      if (!isOver && orderId in pendingActions) continue;
      this.taken.delete(orderId);
      this.offers.delete(orderId);
      if (!isOver) this.findings.add('again', `order ${orderId} offers ${offer}`, toOrderNumber(orderId));
    }
    for (const orderId of this.offers.keys()) if (!ordersMap[orderId]) this.offers.delete(orderId);
  }

  reset() {
    this.offers.clear();
    this.taken.clear();
  }
}
