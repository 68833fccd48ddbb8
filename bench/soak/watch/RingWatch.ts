import type { App } from '../app/App';
import type { Staff } from '../world/Staff';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Whoever touched the tablet, or closed an alert, knows for so long that orders wait. */
const TOUCH_COUNTS_MS = 30_000;
const DISMISSAL_COUNTS_MS = 60_000;

/**
 * The app rings at the latest when the second answer lists an order, even if its record cannot be had. If it is to accept
 * the order by itself, it gives itself a few seconds for that.
 */
const ANSWERS_BEFORE_RING = 2;
const SILENT_SECONDS = 15;

interface Waiting {
  silentSeconds: number;
  silentAnswers: number;
}

/** An order that the app has been told of must ring for as long as it waits and nobody is there. */
export class RingWatch implements Watch {
  private readonly orders = new Map<number, Waiting>();

  constructor(
    private readonly staff: Staff,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onPoll(waitingOrderIds: readonly number[]) {
    const waiting = new Set(waitingOrderIds);
    for (const id of this.orders.keys()) if (!waiting.has(id)) this.orders.delete(id);
    for (const id of waiting) {
      const order = this.orders.get(id) ?? { silentSeconds: 0, silentAnswers: 0 };
      order.silentAnswers += 1;
      this.orders.set(id, order);
    }
  }

  tick(app: App) {
    const isNoticed = app.isRinging() || this.isSomebodyThere();
    for (const [id, order] of this.orders) {
      if (isNoticed) Object.assign(order, { silentSeconds: 0, silentAnswers: 0 });
      else if (order.silentAnswers >= ANSWERS_BEFORE_RING) order.silentSeconds += 1;
      if (order.silentSeconds <= SILENT_SECONDS) continue;
      const alert = app.getState().order.visibleOrderAlertType ?? 'no';
      this.findings.add('silence', `order ${id} waits with ${alert} alert, and nothing is to be heard`, id);
      // Counted once.
      order.silentSeconds = Number.NEGATIVE_INFINITY;
    }
  }

  reset() {
    this.orders.clear();
  }

  private isSomebodyThere() {
    const now = this.readTime();
    return now - this.staff.touchedAt < TOUCH_COUNTS_MS || now - this.staff.dismissedAt < DISMISSAL_COUNTS_MS;
  }
}
