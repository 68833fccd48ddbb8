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
  /** For orders that would hold up others. */
  readonly isApart: boolean;
  /** It took so long that its orders are asked for in smaller groups. */
  isJudged?: boolean;
}

/** Shorter than the pause between two polls: whoever is asked for again with the next one is late. */
const PATIENCE_MS = 3000;
/** Enough for an answer on a slow line. */
const SHORT_TIMEOUT_MS = 6000;
const FEW = 2;

const pick = (orders: OwedOrders, isWanted: (id: OrderNumber) => boolean): OwedOrders =>
  Object.fromEntries(Object.entries(orders).filter(([id]) => isWanted(Number(id))));

/** False once newer requests have brought all of its orders. */
export const isOpen = ({ orders }: Ask) => listOrderNumbers(orders).length > 0;

const isLate = ({ sentAt }: Ask) => performance.now() - sentAt >= PATIENCE_MS;

/** An order that hangs is found in a few steps, while most of the others come with the first. */
const splitInThree = (ids: OrderNumber[]) => {
  const size = Math.ceil(ids.length / 3);
  return [ids.slice(0, size), ids.slice(size, 2 * size), ids.slice(2 * size)].filter((part) => part.length > 0);
};

const leaveOut = (groups: OrderNumber[][], isUnwanted: (id: OrderNumber) => boolean) =>
  groups.map((ids) => ids.filter((id) => !isUnwanted(id))).filter((ids) => ids.length > 0);

/**
 * Says what to ask for together. The platform may hang over a single record, or refuse it: such an order is asked for apart
 * from others until it comes, so that it holds up none. These groups take turns, since a device opens a handful of connections
 * only, and the polls need theirs. A slow line gets the time that it needs; what is asked for beside a request that takes long
 * is short.
 */
export class FetchQueue {
  private underWay: readonly Ask[] = [];
  /** Orders to ask for apart from all others. The group that had the last turn stands at the end. */
  private suspects: OrderNumber[][] = [];
  /** Those that wait for their turn since the last poll. */
  private waiting: OrderNumber[][] = [];
  /** The last answer was late, but came: nothing says that an order hangs, and short requests would be in vain. */
  private isLineSlow = false;

  /** The requests to send now for all that is owed. */
  ask(owed: OwedOrders): Ask[] {
    if (!this.isLineSlow) for (const ask of this.underWay) this.judge(ask);
    this.suspects = leaveOut(this.suspects, (id) => !owed[id]);
    this.waiting = [...this.suspects];
    const apart = new Set(this.suspects.flat());
    // On a slow line, more than a few requests for the same order would only take connections from others.
    const isAsked = (id: OrderNumber) => this.underWay.some(({ orders }) => orders[id]);
    const isEnough = this.isLineSlow && this.underWay.length >= FEW;
    const others = pick(owed, (id) => !apart.has(id) && !(isEnough && isAsked(id)));
    const together = Object.keys(others).length > 0 ? [this.start(others, false)] : [];
    return [...together, ...this.askNext(owed)];
  }

  /** The requests to send now that another one has ended. */
  askNext(owed: OwedOrders): Ask[] {
    const asks: Ask[] = [];
    while (this.waiting.length > 0 && this.hasRoom()) {
      const ids = (this.waiting.shift() ?? []).filter((id) => owed[id]);
      if (ids.length === 0) continue;
      this.suspect([ids]);
      const orders = pick(owed, (id) => ids.includes(id));
      asks.push(this.start(orders, true));
    }
    return asks;
  }

  /** An answer that comes after that to a newer request is out of date. */
  takeAnswer(ask: Ask) {
    for (const older of this.underWay.slice(0, this.underWay.indexOf(ask))) {
      older.orders = pick(older.orders, (id) => !ask.orders[id]);
    }
    this.underWay = this.underWay.filter((other) => other !== ask);
    this.isLineSlow = isLate(ask);
    this.suspects = this.isLineSlow ? [] : leaveOut(this.suspects, (id) => !!ask.orders[id]);
    if (this.isLineSlow) this.waiting = [];
  }

  /** One of its orders may be why a request was refused. False when there is nothing to take apart. */
  takeApart({ orders }: Ask) {
    const groups = listOrderNumbers(orders).map((id) => [id]);
    if (groups.length < 2) return false;
    this.suspect(groups);
    this.waiting.push(...groups);
    return true;
  }

  /** It ended, maybe without an answer. */
  remove(ask: Ask) {
    if (!this.underWay.includes(ask)) return;
    this.judge(ask);
    this.underWay = this.underWay.filter((other) => other !== ask);
  }

  /** One of its orders may be why a request takes long. */
  private judge(ask: Ask) {
    if (ask.isJudged || !isLate(ask)) return;
    ask.isJudged = true;
    this.suspect(splitInThree(listOrderNumbers(ask.orders)));
  }

  private suspect(groups: OrderNumber[][]) {
    const ids = new Set(groups.flat());
    this.suspects = [...leaveOut(this.suspects, (id) => ids.has(id)), ...groups];
  }

  private start(orders: OwedOrders, isApart: boolean): Ask {
    const long = this.underWay.filter(({ timeout }) => !timeout).length;
    const timeout = this.isLineSlow || long < (isApart ? 1 : FEW) ? undefined : SHORT_TIMEOUT_MS;
    const ask = { sentAt: performance.now(), orders, isApart, timeout };
    this.underWay = [...this.underWay, ask];
    return ask;
  }

  private hasRoom() {
    return this.underWay.length < FEW || !this.underWay.some(({ isApart }) => isApart);
  }
}
