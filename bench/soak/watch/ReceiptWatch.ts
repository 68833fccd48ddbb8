import type { Action } from '@reduxjs/toolkit';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { isOrderFailedReason, toOrderNumber } from '@/rdx/order/types';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/actions';
import type { App } from '../app/App';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

const LONGEST_SECONDS = 600;
/** After an acceptance whose answer got lost, the polls have to show it first. */
const LONGEST_UNTIL_ASKED_SECONDS = 120;
const MOST_ANSWERS = 10;

const { request, success, failure } = printOrderReceiptAsyncAction;

interface Waiting {
  seconds: number;
  answers: number;
}

const start = (): Waiting => ({ seconds: 0, answers: 0 });

/** Whoever accepts an order gets its receipt, or hears why not. */
export class ReceiptWatch implements Watch {
  count = 0;
  /** Orders that were told to be accepted. */
  private readonly accepted = new Map<string, Waiting>();
  private readonly printing = new Map<string, Waiting>();
  /** Open orders that printed by themselves. One receipt is enough, else the kitchen cooks twice. */
  private readonly printed = new Set<string>();

  constructor(private readonly findings: Findings) {}

  onAction(action: Action) {
    if (runOrderCommandAction.match(action)) {
      const { type, payload } = action.payload;
      const isAccepted = type === 'DO_ACCEPT' || type === 'DO_DELAY';
      if (isAccepted && payload.order_id && !this.printed.has(payload.order_id)) {
        this.accepted.set(payload.order_id, start());
      }
    } else if (request.match(action)) {
      const { orderId } = action.payload;
      this.count += 1;
      this.accepted.delete(orderId);
      if (this.printed.has(orderId)) this.findings.add('double', `order ${orderId}`, toOrderNumber(orderId));
      this.printed.add(orderId);
      this.printing.set(orderId, start());
    } else if (success.match(action) || failure.match(action)) {
      this.printing.delete(action.payload.orderId);
    }
  }

  onPoll() {
    for (const order of this.accepted.values()) order.answers += 1;
  }

  tick(app: App) {
    const { ordersMap, pollingOrdersMap } = app.getState().order;
    for (const orderId of this.printed) if (!pollingOrdersMap[toOrderNumber(orderId)]) this.printed.delete(orderId);
    for (const [orderId, waiting] of this.accepted) {
      const state = ordersMap[orderId]?.state;
      if (!state || isOrderFailedReason(state)) this.accepted.delete(orderId);
      if (state === 'waiting_confirmation') continue;
      waiting.seconds += 1;
      if (waiting.seconds <= LONGEST_UNTIL_ASKED_SECONDS || waiting.answers <= MOST_ANSWERS) continue;
      this.accepted.delete(orderId);
      this.findings.add('receipt', `order ${orderId} was accepted, and no receipt came`, toOrderNumber(orderId));
    }
    for (const [orderId, waiting] of this.printing) {
      waiting.seconds += 1;
      if (waiting.seconds <= LONGEST_SECONDS) continue;
      this.printing.delete(orderId);
      this.findings.add('receipt', `the receipt of order ${orderId} neither came nor failed`, toOrderNumber(orderId));
    }
  }

  reset() {
    this.accepted.clear();
    this.printing.clear();
    this.printed.clear();
  }
}
