import type { OrderInfo, OrdersMap } from '@/rdx/order/types';
import type { Dice } from '../../../sandbox/content/dice';
import type { FakeClock } from '../FakeClock';

/** How many seconds staff need for an order in this state, before they move it on. */
const waits: Partial<Record<OrderInfo['state'], [least: number, most: number]>> = {
  accepted: [60, 500],
  waiting_preparing_confirmation: [5, 60],
  preparing: [60, 500],
  waiting_pickup: [5, 240],
  picked_up: [60, 400],
};

/** Decides when the food of each order is ready for the next step. */
export class CookingTimes {
  private readonly due = new Map<string, { state: string; at: number }>();

  constructor(
    private readonly clock: FakeClock,
    private readonly dice: Dice,
  ) {}

  isReadyFor({ full_order_id, state }: OrderInfo) {
    const range = waits[state];
    if (!range) return true;
    const known = this.due.get(full_order_id);
    if (known?.state === state) return this.clock.now >= known.at;
    this.due.set(full_order_id, { state, at: this.clock.now + 1000 * this.dice.between(...range) });
    return false;
  }

  keepOnly(orders: OrdersMap) {
    for (const orderId of this.due.keys()) if (!(orderId in orders)) this.due.delete(orderId);
  }
}
