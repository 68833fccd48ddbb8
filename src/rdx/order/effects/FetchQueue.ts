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
  /** It took long, which is held against its orders once. */
  isJudged?: boolean;
}

/** Shorter than the pause between two polls: whoever is asked for again with the next one is late. */
const PATIENCE_MS = 3000;
/** Enough for an answer on a slow line. */
const SHORT_TIMEOUT_MS = 6000;
/** A device opens a handful of connections only, and the polls need theirs. */
const FEW = 2;

const pick = (orders: OwedOrders, isWanted: (id: OrderNumber) => boolean): OwedOrders =>
  Object.fromEntries(Object.entries(orders).filter(([id]) => isWanted(Number(id))));

const isLate = ({ sentAt }: Ask) => performance.now() - sentAt >= PATIENCE_MS;

/**
 * Says what to ask for together. The platform may hang over a single record, or refuse it: the orders of a request that is
 * late or refused are asked for one by one, so that none holds up others. A request or two get the time that a slow line needs;
 * what is asked for beside them is short.
 */
export class FetchQueue {
  private underWay: readonly Ask[] = [];
  /** Orders to ask for one by one. Those that had the last turn stand at the end. */
  private suspects: OrderNumber[] = [];
  /** Those that wait for their turn since the last poll. */
  private waiting: OrderNumber[] = [];

  /** The requests to send now for all that is owed. */
  ask(owed: OwedOrders): Ask[] {
    for (const ask of this.underWay.filter((other) => !other.isJudged && isLate(other))) {
      ask.isJudged = true;
      this.suspect(ask);
    }
    this.suspects = this.suspects.filter((id) => owed[id]);
    this.waiting = [...this.suspects];
    const others = pick(owed, (id) => !this.suspects.includes(id));
    const together = Object.keys(others).length > 0 ? [this.start(others, FEW)] : [];
    return [...together, ...this.askNext(owed)];
  }

  /** The requests to send now that another one has ended. */
  askNext(owed: OwedOrders): Ask[] {
    const asks: Ask[] = [];
    while (this.waiting.length > 0 && this.underWay.length < FEW) {
      const next = this.waiting.shift();
      const orders = pick(owed, (id) => id === next);
      if (Object.keys(orders).length === 0) continue;
      const ask = this.start(orders, 1);
      this.suspect(ask);
      asks.push(ask);
    }
    return asks;
  }

  /** An answer that comes after that to a newer request is out of date. */
  takeAnswer(ask: Ask) {
    for (const older of this.underWay.slice(0, this.underWay.indexOf(ask))) {
      older.orders = pick(older.orders, (id) => !ask.orders[id]);
    }
    this.remove(ask);
    // It was late, but came: the line is slow, and nothing says that an order hangs.
    if (isLate(ask)) this.suspects = this.waiting = [];
  }

  /** One of its orders may be why a request was refused. False when there is nothing to take apart. */
  takeApart(ask: Ask) {
    const ids = listOrderNumbers(ask.orders);
    if (ids.length < 2) return false;
    this.suspect(ask);
    this.waiting.push(...ids);
    return true;
  }

  /** Sends nothing more before the next poll. */
  pause() {
    this.waiting = [];
  }

  /** It ended, maybe without an answer. */
  remove(ask: Ask) {
    this.underWay = this.underWay.filter((other) => other !== ask);
  }

  private suspect({ orders }: Ask) {
    this.suspects = [...this.suspects.filter((id) => !orders[id]), ...listOrderNumbers(orders)];
  }

  private start(orders: OwedOrders, mostLongOnes: number): Ask {
    const longOnes = this.underWay.filter(({ timeout }) => !timeout).length;
    const timeout = longOnes < mostLongOnes ? undefined : SHORT_TIMEOUT_MS;
    const ask = { sentAt: performance.now(), orders, timeout };
    this.underWay = [...this.underWay, ask];
    return ask;
  }
}
