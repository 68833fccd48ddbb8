import type { Answer } from '../../../sandbox/http/Reply';
import { toOrderDetails } from '../../../sandbox/rules/orderRecords';
import type { Order } from '../../../sandbox/state/Order';
import type { SoakPlatform } from './openPlatform';
import type { Passage } from './troubles';

interface Page {
  at: number;
  orders: ReadonlyMap<number, Order>;
}

const LONGEST_LAG_MS = 5000;

const isSame = (one: Page['orders'], other: Page['orders']) =>
  one.size === other.size && [...one].every(([id, order]) => other.get(id) === order);

/** A copy of the orders from which the platform may answer: behind what it has told already, or without one of them. */
export class Replica {
  private pages: Page[] = [];

  constructor(
    private readonly platform: SoakPlatform,
    private readonly readTime: () => number,
  ) {}

  /** The platform's answer as this copy would have given it. */
  retell(answer: Answer, { lag, lacks }: Passage): Answer {
    this.note();
    if ((!lag && !lacks) || typeof answer === 'string') return answer;
    const envelope: { code: number; data: { orders: { order_id: number }[] } } = JSON.parse(answer.body.toString());
    if (envelope.code !== 0) return answer;
    const present = envelope.data.orders.filter(({ order_id }) => !lacks?.(order_id));
    const orders = lag ? this.readRecords(new Set(present.map(({ order_id }) => order_id)), lag) : present;
    return { ...answer, body: JSON.stringify({ ...envelope, data: { ...envelope.data, orders } }) };
  }

  /** Nothing tells of orders but answers, so it is enough to look at the orders then. */
  private note() {
    const at = this.readTime();
    const orders = new Map(this.platform.listOrders().map((order) => [order.id, order]));
    const last = this.pages.at(-1);
    if (!last || !isSame(last.orders, orders)) this.pages.push({ at, orders });
    while (this.pages[1] && this.pages[1].at <= at - LONGEST_LAG_MS) this.pages.shift();
  }

  /** As they were so long ago; some had no record yet. */
  private readRecords(orderIds: ReadonlySet<number>, lag: number) {
    const now = this.readTime();
    const page = this.pages.findLast(({ at }) => at <= now - lag);
    return [...orderIds].flatMap((id) => {
      const order = page?.orders.get(id);
      return order ? toOrderDetails(order, Math.floor(now / 1000)) : [];
    });
  }
}
