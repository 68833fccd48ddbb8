import type { Order } from '../../../sandbox/state/Order';
import type { App } from '../app/App';
import type { World } from '../world/openWorld';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

const PERIOD_SECONDS = 15;
/** The app must show an order's state when there has been no trouble and no change of the order for this long. */
const CALM_MS = 60_000;

const HIDDEN_STATES = ['dispatch_first_init', 'picked_up', 'delivered', 'rejected', 'did_not_respond', 'failed'];

const lastChange = ({ parts, courier, paidAt }: Order) =>
  1000 * Math.max(paidAt, courier?.since ?? 0, ...parts.map(({ since }) => since));

/** Checks that the app shows exactly the platform's open orders, in their current states, while the network works. */
export class OrderWatch implements Watch {
  private seconds = 0;
  private suspects = new Set<string>();

  constructor(
    private readonly world: Pick<World, 'platform' | 'staff' | 'networkTroubles'>,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  tick(app: App) {
    this.seconds += 1;
    if (this.seconds % PERIOD_SECONDS !== 0) return;
    const clearSince = this.world.networkTroubles.ordersClearSince;
    const isCalm = clearSince !== null && this.readTime() - clearSince > CALM_MS;
    const found = isCalm ? this.compare(app) : new Map<string, number>();
    for (const [fault, orderNumber] of found) {
      if (this.suspects.has(fault)) this.findings.add('order', fault, orderNumber);
    }
    this.suspects = new Set(found.keys());
  }

  reset() {
    this.suspects.clear();
  }

  /** Returns the faults, each with the number of its order. */
  private compare(app: App) {
    const { order } = app.getState();
    const { platform, staff } = this.world;
    const faults = new Map<string, number>();
    this.findings.cases.order += 1;
    const known = new Set<number>();
    for (const providerId of staff.providerIds) {
      for (const open of platform.readProvider(providerId)?.orders.values() ?? []) {
        known.add(open.id);
        if (this.readTime() - lastChange(open) < CALM_MS) continue;
        open.parts.forEach((part, index) => {
          const orderId = part.itemGroupId === undefined ? String(open.id) : `${open.id}-${index + 1}`;
          const shown = order.ordersMap[orderId]?.initial_order_details.provider_state_for_app;
          if (shown === part.state || HIDDEN_STATES.includes(part.state) || orderId in order.pendingActions) return;
          faults.set(`order ${orderId} is in ${part.state}, but ${shown ? `shown in ${shown}` : 'not shown'}`, open.id);
        });
      }
    }
    for (const { order_id } of Object.values(order.ordersMap)) {
      if (!known.has(order_id)) faults.set(`order ${order_id} has ended, but is still shown`, order_id);
    }
    return faults;
  }
}
