import type { Action } from '@reduxjs/toolkit';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { isOrderFailedReason, toOrderNumber } from '@/rdx/order/types';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/slice';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

const LONGEST_SECONDS = 600;
/** After an acceptance whose answer got lost, the polls have to show it first. */
const LONGEST_UNTIL_ASKED_SECONDS = 120;
const MAX_ANSWERS = 10;

const { request, success, failure } = printOrderReceiptAsyncAction;

interface Waiting {
  seconds: number;
  answers: number;
}

const start = (): Waiting => ({ seconds: 0, answers: 0 });

/** Whoever accepts an order gets its receipt, or hears why not, whatever happens to the app meanwhile. */
export class ReceiptWatch implements Watch {
  /** Orders that were told to be accepted. */
  private readonly accepted = new Map<string, Waiting>();
  private readonly printing = new Map<string, Waiting>();
  /** One receipt is enough, else the kitchen cooks twice. */
  private readonly printed = new Set<string>();

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
  ) {}

  onAction(action: Action) {
    if (runOrderCommandAction.match(action)) {
      const { type, payload } = action.payload;
      const isAccepted = type === 'DO_ACCEPT' || type === 'DO_DELAY';
      if (isAccepted && payload.order_id && !this.printed.has(payload.order_id)) {
        this.accepted.set(payload.order_id, start());
      }
    } else if (request.match(action)) {
      const { orderId } = action.payload;
      this.findings.cases.receipt += 1;
      this.findings.cases.double += 1;
      this.accepted.delete(orderId);
      if (this.printed.has(orderId)) this.findings.add('double', `order ${orderId}`, toOrderNumber(orderId));
      this.printing.set(orderId, start());
    } else if (success.match(action) || failure.match(action)) {
      const { orderId } = action.payload;
      this.printing.delete(orderId);
      this.printed.add(orderId);
    }
  }

  onPoll(_: readonly number[], canFetchOrders: boolean) {
    if (canFetchOrders) for (const order of this.accepted.values()) order.answers += 1;
  }

  tick() {
    for (const [orderId, waiting] of this.accepted) {
      const state = this.platform.findPart(orderId)?.state;
      const isGone = !state || isOrderFailedReason(state);
      if (isGone) this.accepted.delete(orderId);
      if (isGone || state === 'waiting_confirmation') continue;
      waiting.seconds += 1;
      if (waiting.seconds <= LONGEST_UNTIL_ASKED_SECONDS || waiting.answers <= MAX_ANSWERS) continue;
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

  /** Whether the paper of a receipt under way still came, nobody can tell. */
  reset() {
    this.printing.clear();
    for (const orderId of this.accepted.keys()) this.accepted.set(orderId, start());
  }
}
