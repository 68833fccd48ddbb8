import { listOrderNumbers, type OrderNumber, type OwedOrder } from '../types';

type OwedOrders = Record<OrderNumber, OwedOrder>;

/** A request for the records of orders. */
export interface OrdersRequest {
  /** By `performance.now()`, since staff may change the tablet's clock. */
  readonly sentAt: number;
  /** Those that a newer request has brought are removed. */
  orders: OwedOrders;
  /** In milliseconds; undefined for the default of all requests. */
  readonly timeout?: number;
  /** It took long, and its orders became suspects for it. */
  wasFoundLate?: boolean;
}

/** Shorter than the pause between two polls, so that the next poll finds a slow request late. */
const LATE_AFTER_MS = 3000;
/** Enough for a reply on a slow line. */
const SHORT_TIMEOUT_MS = 6000;
/** A device opens about five connections to a host, and the polls need theirs. */
const MAX_UNDER_WAY = 2;

const pick = (orders: OwedOrders, isWanted: (id: OrderNumber) => boolean): OwedOrders =>
  Object.fromEntries(Object.entries(orders).filter(([id]) => isWanted(Number(id))));

const isLate = ({ sentAt }: OrdersRequest) => performance.now() - sentAt >= LATE_AFTER_MS;

/**
 * Decides which orders to request together. The platform may hang or fail because of a single record: the orders of a request
 * that is late or refused become suspects, which are requested one by one, so that none of them holds up the others. One or two
 * requests have the long default timeout, for slow lines; those sent beside them have a short one.
 */
export class FetchQueue {
  private underWay: readonly OrdersRequest[] = [];
  /** Those that were requested last stand at the end. */
  private suspects: OrderNumber[] = [];
  /** The suspects that have not been requested since the last poll. */
  private waiting: OrderNumber[] = [];

  /** Starts the requests for everything that is owed. */
  startAll(owed: OwedOrders): OrdersRequest[] {
    for (const request of this.underWay.filter((other) => !other.wasFoundLate && isLate(other))) {
      request.wasFoundLate = true;
      this.suspect(request);
    }
    this.suspects = this.suspects.filter((id) => owed[id]);
    this.waiting = [...this.suspects];
    const others = pick(owed, (id) => !this.suspects.includes(id));
    const together = Object.keys(others).length > 0 ? [this.start(others, MAX_UNDER_WAY)] : [];
    return [...together, ...this.startNext(owed)];
  }

  /** Starts requests for the suspects that wait, as far as there is room. */
  startNext(owed: OwedOrders): OrdersRequest[] {
    const requests: OrdersRequest[] = [];
    while (this.waiting.length > 0 && this.underWay.length < MAX_UNDER_WAY) {
      const next = this.waiting.shift();
      const orders = pick(owed, (id) => id === next);
      if (Object.keys(orders).length === 0) continue;
      const request = this.start(orders, 1);
      this.suspect(request);
      requests.push(request);
    }
    return requests;
  }

  /** Ends a request that was answered. Older requests no longer count for its orders: their answers would be out of date. */
  finish(request: OrdersRequest) {
    for (const older of this.underWay.slice(0, this.underWay.indexOf(request))) {
      older.orders = pick(older.orders, (id) => !request.orders[id]);
    }
    this.remove(request);
    // It was late, but came: the line is slow, and no order is to blame.
    if (isLate(request)) this.suspects = this.waiting = [];
  }

  /** Lets the orders of a refused request be requested one by one. False when it was for a single one. */
  split(request: OrdersRequest) {
    const ids = listOrderNumbers(request.orders);
    if (ids.length < 2) return false;
    this.suspect(request);
    this.waiting.push(...ids);
    return true;
  }

  /** Starts no more requests before the next poll. */
  pause() {
    this.waiting = [];
  }

  remove(request: OrdersRequest) {
    this.underWay = this.underWay.filter((other) => other !== request);
  }

  private suspect({ orders }: OrdersRequest) {
    this.suspects = [...this.suspects.filter((id) => !orders[id]), ...listOrderNumbers(orders)];
  }

  private start(orders: OwedOrders, maxLongRequests: number): OrdersRequest {
    const longRequests = this.underWay.filter(({ timeout }) => !timeout).length;
    const timeout = longRequests < maxLongRequests ? undefined : SHORT_TIMEOUT_MS;
    const request = { sentAt: performance.now(), orders, timeout };
    this.underWay = [...this.underWay, request];
    return request;
  }
}
