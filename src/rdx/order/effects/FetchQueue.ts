import { listOrderNumbers, type OrderNumber, type OwedOrder } from '../types';

type OwedOrders = Record<OrderNumber, OwedOrder>;

/** One request for the records of orders. */
export interface Ask {
  /** Of the clock that nobody sets. */
  readonly sentAt: number;
  /** What it may still bring: orders that a newer request brought are taken out. */
  orders: OwedOrders;
  /** Milliseconds; as long as any request may take, when left out. */
  readonly timeout?: number;
}

/** Shorter than the pause between two polls: whoever is asked for again with the next one is late. */
const PATIENCE_MS = 3000;
const SHORT_TIMEOUT_MS = 5000;

const pick = (orders: OwedOrders, isWanted: (id: OrderNumber) => boolean): OwedOrders =>
  Object.fromEntries(Object.entries(orders).filter(([id]) => isWanted(Number(id))));

/** False once newer requests have brought all of its orders. */
export const isOpen = ({ orders }: Ask) => listOrderNumbers(orders).length > 0;

/**
 * Says what to ask for together. The platform may hang over a single record: an order that is late is asked for alone, so
 * that it holds up no other. One such request waits as long as it takes, which is what a slow line needs; those beside it
 * are short, and leave the few connections that a device opens to the polls.
 */
export class FetchQueue {
  private underWay: readonly Ask[] = [];

  /** The requests for all that is owed. */
  ask(owed: OwedOrders): Ask[] {
    const sentAt = performance.now();
    const lateIds = listOrderNumbers(owed).filter((id) => this.isLate(id));
    const lateAsks = lateIds.map((lateId) => ({
      sentAt,
      orders: pick(owed, (id) => id === lateId),
      timeout: this.isAwaited(lateId) ? SHORT_TIMEOUT_MS : undefined,
    }));
    const asks = [{ sentAt, orders: pick(owed, (id) => !lateIds.includes(id)) }, ...lateAsks].filter(isOpen);
    this.underWay = [...this.underWay, ...asks];
    return asks;
  }

  /** An answer that comes after that to a newer request is out of date. */
  takeAnswer(ask: Ask) {
    for (const older of this.underWay.slice(0, this.underWay.indexOf(ask))) {
      older.orders = pick(older.orders, (id) => !ask.orders[id]);
    }
  }

  remove(ask: Ask) {
    this.underWay = this.underWay.filter((other) => other !== ask);
  }

  private isLate(id: OrderNumber) {
    return this.underWay.some(({ sentAt, orders }) => orders[id] && performance.now() - sentAt >= PATIENCE_MS);
  }

  private isAwaited(id: OrderNumber) {
    return this.underWay.some(({ timeout, orders }) => !timeout && orders[id]);
  }
}
