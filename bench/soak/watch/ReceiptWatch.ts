import type { Action } from '@reduxjs/toolkit';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { isOrderFailedReason, toOrderNumber } from '@/rdx/order/types';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/slice';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import { listUnfetchedOrders } from './listUnfetchedOrders';
import type { Watch } from './Watch';

const LONGEST_SECONDS = 600;
/** If the response to the acceptance gets lost, the app waits until the polls show it. */
const MAX_SECONDS_UNTIL_REQUEST = 120;
const MAX_POLLS_UNTIL_REQUEST = 10;

const { request, success, failure } = printOrderReceiptAsyncAction;

interface Waiting {
  seconds: number;
  /** Polls while orders could be fetched, since the last request for this one that got no response. */
  polls: number;
}

const start = (): Waiting => ({ seconds: 0, polls: 0 });

/** Checks that the receipt of each accepted order prints exactly once or is reported as failed, even if the app restarts. */
export class ReceiptWatch implements Watch {
  /** Accepted orders whose receipt hasn't been requested yet. */
  private readonly accepted = new Map<string, Waiting>();
  private readonly printing = new Map<string, Waiting>();
  /** A second receipt would make the kitchen cook the order again. */
  private readonly printed = new Set<string>();

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
  ) {}

  onAction(action: Action) {
    const unfetched = listUnfetchedOrders(action);
    for (const [orderId, order] of this.accepted) if (unfetched.includes(toOrderNumber(orderId))) order.polls = 0;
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
    if (canFetchOrders) for (const order of this.accepted.values()) order.polls += 1;
  }

  tick() {
    for (const [orderId, waiting] of this.accepted) {
      const state = this.platform.findPart(orderId)?.state;
      const isGone = !state || isOrderFailedReason(state);
      if (isGone) this.accepted.delete(orderId);
      if (isGone || state === 'waiting_confirmation') continue;
      waiting.seconds += 1;
      if (waiting.seconds <= MAX_SECONDS_UNTIL_REQUEST || waiting.polls <= MAX_POLLS_UNTIL_REQUEST) continue;
      this.accepted.delete(orderId);
      this.findings.add('receipt', `order ${orderId} was accepted, but no receipt was printed`, toOrderNumber(orderId));
    }
    for (const [orderId, waiting] of this.printing) {
      waiting.seconds += 1;
      if (waiting.seconds <= LONGEST_SECONDS) continue;
      this.printing.delete(orderId);
      this.findings.add(
        'receipt',
        `the receipt of order ${orderId} was neither printed nor failed`,
        toOrderNumber(orderId),
      );
    }
  }

  /** Nobody knows whether a pending receipt was still printed. */
  reset() {
    this.printing.clear();
    for (const orderId of this.accepted.keys()) this.accepted.set(orderId, start());
  }
}
