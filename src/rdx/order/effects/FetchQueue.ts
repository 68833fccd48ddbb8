import { listOrderNumbers, type OrderNumber, type OrderToFetch } from '../types';

type OrdersToFetch = Record<OrderNumber, OrderToFetch>;

/** A request for the records of orders. */
export interface OrdersRequest {
  /** By `performance.now()`, since staff may change the tablet's clock. */
  readonly sentAt: number;
  /** Orders that a newer request has fetched are removed from here. */
  orders: OrdersToFetch;
  /** In milliseconds; undefined for the default timeout. */
  readonly timeout?: number;
  /** The request is slow, and its orders have become suspects. */
  wasFoundLate?: boolean;
}

/** Less than the pause between two polls, so that a slow request counts as late at the next poll. */
const LATE_AFTER_MS = 3000;
/** Long enough for a response on a slow connection. */
const SHORT_TIMEOUT_MS = 6000;
/** A device opens about five connections to a host, and the polls need one of them. */
const MAX_IN_FLIGHT = 2;

const pick = (orders: OrdersToFetch, isWanted: (id: OrderNumber) => boolean): OrdersToFetch =>
  Object.fromEntries(Object.entries(orders).filter(([id]) => isWanted(Number(id))));

const isLate = ({ sentAt }: OrdersRequest) => performance.now() - sentAt >= LATE_AFTER_MS;

/**
 * Decides which orders to request together. A single record can make the platform hang or fail. If a request is late or fails,
 * its orders become suspects: they are requested one by one, so that a broken one doesn't hold up the others. For slow
 * connections, one or two requests at a time have the long default timeout. All others have a short one.
 */
export class FetchQueue {
  private inFlight: readonly OrdersRequest[] = [];
  /** In the order in which they were last requested. */
  private suspects: OrderNumber[] = [];
  /** The suspects that still have to be requested before the next poll. */
  private waiting: OrderNumber[] = [];

  /** Starts one request for all orders that aren't suspects, then requests for the suspects as far as the limit allows. */
  startAll(ordersToFetch: OrdersToFetch): OrdersRequest[] {
    for (const request of this.inFlight.filter((other) => !other.wasFoundLate && isLate(other))) {
      request.wasFoundLate = true;
      this.suspect(request);
    }
    this.suspects = this.suspects.filter((id) => ordersToFetch[id]);
    this.waiting = [...this.suspects];
    const others = pick(ordersToFetch, (id) => !this.suspects.includes(id));
    const together = Object.keys(others).length > 0 ? [this.start(others, MAX_IN_FLIGHT)] : [];
    return [...together, ...this.startNext(ordersToFetch)];
  }

  /** Starts requests for the waiting suspects as far as the limit allows. */
  startNext(ordersToFetch: OrdersToFetch): OrdersRequest[] {
    const requests: OrdersRequest[] = [];
    while (this.waiting.length > 0 && this.inFlight.length < MAX_IN_FLIGHT) {
      const next = this.waiting.shift();
      const orders = pick(ordersToFetch, (id) => id === next);
      if (Object.keys(orders).length === 0) continue;
      const request = this.start(orders, 1);
      this.suspect(request);
      requests.push(request);
    }
    return requests;
  }

  /** Call this when a request succeeds. Its orders are removed from older requests, whose responses would be outdated. */
  finish(request: OrdersRequest) {
    for (const older of this.inFlight.slice(0, this.inFlight.indexOf(request))) {
      older.orders = pick(older.orders, (id) => !request.orders[id]);
    }
    this.remove(request);
    // A late success means that the connection is slow, not that an order is broken.
    if (isLate(request)) this.suspects = this.waiting = [];
  }

  /** Queues the orders of a failed request one by one. Returns false if there was only one. */
  split(request: OrdersRequest) {
    const ids = listOrderNumbers(request.orders);
    if (ids.length < 2) return false;
    this.suspect(request);
    this.waiting.push(...ids);
    return true;
  }

  /** No further requests until the orders are requested again. */
  pause() {
    this.waiting = [];
  }

  remove(request: OrdersRequest) {
    this.inFlight = this.inFlight.filter((other) => other !== request);
  }

  private suspect({ orders }: OrdersRequest) {
    this.suspects = [...this.suspects.filter((id) => !orders[id]), ...listOrderNumbers(orders)];
  }

  private start(orders: OrdersToFetch, maxLongRequests: number): OrdersRequest {
    const longRequests = this.inFlight.filter(({ timeout }) => !timeout).length;
    const timeout = longRequests < maxLongRequests ? undefined : SHORT_TIMEOUT_MS;
    const request = { sentAt: performance.now(), orders, timeout };
    this.inFlight = [...this.inFlight, request];
    return request;
  }
}
