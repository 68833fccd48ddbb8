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
  /** For an order that would hold up others. */
  readonly isAlone: boolean;
}

/** Shorter than the pause between two polls: whoever is asked for again with the next one is late. */
const PATIENCE_MS = 3000;
const FEW = 2;

const pick = (orders: OwedOrders, isWanted: (id: OrderNumber) => boolean): OwedOrders =>
  Object.fromEntries(Object.entries(orders).filter(([id]) => isWanted(Number(id))));

/** False once newer requests have brought all of its orders. */
export const isOpen = ({ orders }: Ask) => listOrderNumbers(orders).length > 0;

/**
 * Says what to ask for together. The platform may hang over a single record, or refuse it: such an order is asked for alone
 * until it comes, so that it holds up no other. These take turns, since a device opens a handful of connections only, and the
 * polls need theirs. A slow line gets the time that it needs; what is asked for beside a request that takes long is short.
 */
export class FetchQueue {
  private underWay: readonly Ask[] = [];
  /** Orders to ask for alone. Whoever had the last turn stands at the end. */
  private readonly suspects = new Set<OrderNumber>();
  /** Those that wait for their turn since the last poll. */
  private waiting: OrderNumber[] = [];

  /** The requests to send now for all that is owed. */
  ask(owed: OwedOrders): Ask[] {
    for (const id of this.suspects) if (!owed[id]) this.suspects.delete(id);
    for (const id of listOrderNumbers(owed)) if (this.isLate(id)) this.suspects.add(id);
    this.waiting = [...this.suspects];
    const others = pick(owed, (id) => !this.suspects.has(id));
    const together = Object.keys(others).length > 0 ? [this.start(others, false)] : [];
    return [...together, ...this.askNext(owed)];
  }

  /** The requests to send now that another one has ended. */
  askNext(owed: OwedOrders): Ask[] {
    const asks: Ask[] = [];
    while (this.waiting.length > 0 && this.hasRoom()) {
      const [id = 0] = this.waiting.splice(0, 1);
      const order = owed[id];
      if (!order) continue;
      this.suspects.delete(id);
      this.suspects.add(id);
      asks.push(this.start({ [id]: order }, true));
    }
    return asks;
  }

  /** An answer that comes after that to a newer request is out of date. */
  takeAnswer(ask: Ask) {
    for (const id of listOrderNumbers(ask.orders)) this.suspects.delete(id);
    for (const older of this.underWay.slice(0, this.underWay.indexOf(ask))) {
      older.orders = pick(older.orders, (id) => !ask.orders[id]);
    }
  }

  /** One of its orders may be why a request was refused. False when there is nothing to take apart. */
  takeApart({ orders }: Ask) {
    const ids = listOrderNumbers(orders);
    if (ids.length < 2) return false;
    for (const id of ids) this.suspects.add(id);
    this.waiting.push(...ids);
    return true;
  }

  remove(ask: Ask) {
    this.underWay = this.underWay.filter((other) => other !== ask);
  }

  private start(orders: OwedOrders, isAlone: boolean): Ask {
    const long = this.underWay.filter(({ timeout }) => !timeout).length;
    const timeout = long < (isAlone ? 1 : FEW) ? undefined : PATIENCE_MS;
    const ask = { sentAt: performance.now(), orders, isAlone, timeout };
    this.underWay = [...this.underWay, ask];
    return ask;
  }

  private hasRoom() {
    return this.underWay.length < FEW || !this.underWay.some(({ isAlone }) => isAlone);
  }

  private isLate(id: OrderNumber) {
    return this.underWay.some(({ sentAt, orders }) => orders[id] && performance.now() - sentAt >= PATIENCE_MS);
  }
}
