import type { Answer } from '../../../sandbox/http/Reply';
import { toOrderDetails } from '../../../sandbox/rules/orderRecords';
import type { Order } from '../../../sandbox/state/Order';
import type { SoakPlatform } from './openPlatform';
import type { Transfer } from './troubles';

interface Snapshot {
  at: number;
  orders: ReadonlyMap<number, Order>;
}

const LONGEST_LAG_MS = 5000;

const isSame = (one: Snapshot['orders'], other: Snapshot['orders']) =>
  one.size === other.size && [...one].every(([id, order]) => other.get(id) === order);

/** Simulates a database replica that lags: responses with outdated records, or without some of the orders. */
export class Replica {
  private snapshots: Snapshot[] = [];

  constructor(
    private readonly platform: SoakPlatform,
    private readonly readTime: () => number,
  ) {}

  /** Replaces the orders in a response by those of the replica. */
  rewrite(answer: Answer, { lag, isMissing }: Transfer): Answer {
    this.takeSnapshot();
    if ((!lag && !isMissing) || typeof answer === 'string') return answer;
    const envelope: { code: number; data: { orders: { order_id: number }[] } } = JSON.parse(answer.body.toString());
    if (envelope.code !== 0) return answer;
    const present = envelope.data.orders.filter(({ order_id }) => !isMissing?.(order_id));
    const orders = lag ? this.readRecords(new Set(present.map(({ order_id }) => order_id)), lag) : present;
    return { ...answer, body: JSON.stringify({ ...envelope, data: { ...envelope.data, orders } }) };
  }

  /** One snapshot for each response is enough: the app cannot have seen any state in between. */
  private takeSnapshot() {
    const at = this.readTime();
    const orders = new Map(this.platform.listOrders().map((order) => [order.id, order]));
    const last = this.snapshots.at(-1);
    if (!last || !isSame(last.orders, orders)) this.snapshots.push({ at, orders });
    while (this.snapshots[1] && this.snapshots[1].at <= at - LONGEST_LAG_MS) this.snapshots.shift();
  }

  /** The records as they were `lag` milliseconds ago, without those of newer orders. */
  private readRecords(orderIds: ReadonlySet<number>, lag: number) {
    const now = this.readTime();
    const snapshot = this.snapshots.findLast(({ at }) => at <= now - lag);
    return [...orderIds].flatMap((id) => {
      const order = snapshot?.orders.get(id);
      return order ? toOrderDetails(order, Math.floor(now / 1000)) : [];
    });
  }
}
