import type { Action } from '@reduxjs/toolkit';
import { runOrderCommandAction, setOrderStateTransitionWithError } from '@/rdx/order/actions';
import { checkOrderCommandHasLoadingIndicator, type OrderInfo } from '@/rdx/order/types';
import type { App } from '../app/App';
import type { Findings } from './Findings';
import { listUnfetchedOrders } from './listUnfetchedOrders';
import type { Watch } from './Watch';

/** The request can take half a minute, a new access token before it as long, and then the polls have to show the effect. */
const LONGEST_SECONDS = 120;
const MAX_POLLS = 8;

interface Given {
  type: string;
  number: number;
  before: string;
  seconds: number;
  /** Polls while orders could be fetched, since the last request for this one that got no response. */
  polls: number;
  hasFailed: boolean;
}

const describe = (order: OrderInfo) =>
  JSON.stringify([
    order.state,
    order.version,
    order.is_scheduled_order_preparation_confirmed,
    order.payment_info_list.map(({ state }) => state),
  ]);

/**
 * Checks that every command ends: the order changes, or staff see that the command failed, and the order's buttons work
 * again.
 */
export class CommandWatch implements Watch {
  private readonly given = new Map<string, Given>();

  constructor(private readonly findings: Findings) {}

  onAction(action: Action, app: App) {
    const unfetched = listUnfetchedOrders(action);
    for (const command of this.given.values()) if (unfetched.includes(command.number)) command.polls = 0;
    if (setOrderStateTransitionWithError.match(action) && action.payload.isErrorVisible) {
      const command = this.given.get(action.payload.orderId);
      if (command) command.hasFailed = true;
    }
    if (!runOrderCommandAction.match(action) || !checkOrderCommandHasLoadingIndicator(action.payload)) return;
    const { type, payload } = action.payload;
    const order = app.getState().order.ordersMap[payload.order_id ?? ''];
    if (!order) return;
    this.findings.cases.command += 1;
    const start = { seconds: 0, polls: 0, hasFailed: false };
    this.given.set(order.full_order_id, { type, number: order.order_id, before: describe(order), ...start });
  }

  onPoll(_: readonly number[], canFetchOrders: boolean) {
    if (canFetchOrders) for (const command of this.given.values()) command.polls += 1;
  }

  tick(app: App) {
    const { ordersMap, pendingActions, pendingOrderTransitionRequests } = app.getState().order;
    for (const [orderId, command] of this.given) {
      const order = ordersMap[orderId];
      const isBusy = orderId in pendingActions || orderId in pendingOrderTransitionRequests;
      const hasOutcome = command.hasFailed || !order || describe(order) !== command.before;
      command.seconds += 1;
      const isOver = hasOutcome && !isBusy;
      const isLost = command.seconds > LONGEST_SECONDS && command.polls > MAX_POLLS;
      if (isOver || isLost) this.given.delete(orderId);
      if (isOver || !isLost) continue;
      const fault = isBusy ? 'the buttons are still disabled' : 'no outcome was shown';
      this.findings.add('command', `${command.type} for order ${orderId}: ${fault}`, command.number);
    }
  }

  reset() {
    this.given.clear();
  }
}
