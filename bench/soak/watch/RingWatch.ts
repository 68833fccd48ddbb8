import type { App } from '../app/App';
import type { World } from '../world/openWorld';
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

/**
 * However long a line was dead: so long after it is back, or after an order was made if that is later, the order must have
 * been heard. A poll that was caught on the dead line may take a minute to end.
 */
const LATEST_RING_MS = 60_000;

interface Waiting {
  silentSeconds: number;
  silentAnswers: number;
}

/**
 * An order that the app has been told of must ring for as long as it waits and nobody is there, whatever else is on the
 * screen or goes wrong. Only the one kitchen of an account, while it is closed, has its peace after a few seconds.
 */
export class RingWatch implements Watch {
  private readonly orders = new Map<number, Waiting>();
  /** Orders that wait on the platform, whether or not the app knows of them, and were heard or counted as late. */
  private heard = new Set<number>();
  private startedAt = 0;
  private closedAt = 0;

  constructor(
    private readonly world: Pick<World, 'platform' | 'staff' | 'networkTroubles'>,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onPoll(waitingOrderIds: readonly number[]) {
    for (const id of waitingOrderIds) {
      const order = this.orders.get(id);
      if (order) order.silentAnswers += 1;
      else this.orders.set(id, { silentSeconds: 0, silentAnswers: 1 });
      if (!order) this.findings.cases.silence += 1;
    }
  }

  tick(app: App) {
    if (this.isClosed()) {
      this.closedAt = this.readTime();
      this.orders.clear();
      return;
    }
    const isNoticed = app.isRinging() || this.isSomebodyThere();
    const waiting = this.listWaiting();
    this.lookForLateRings(waiting, isNoticed);
    for (const [id, order] of this.orders) {
      if (!waiting.has(id)) this.orders.delete(id);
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
    this.startedAt = 0;
  }

  private lookForLateRings(waiting: ReadonlyMap<number, number>, isNoticed: boolean) {
    this.startedAt ||= this.readTime();
    const clearSince = this.world.networkTroubles.ordersClearSince;
    for (const [id, since] of waiting) {
      if (this.heard.has(id)) continue;
      const silentSince = Math.max(since, clearSince ?? Number.POSITIVE_INFINITY, this.startedAt, this.closedAt);
      const isLate = this.readTime() - silentSince > LATEST_RING_MS;
      if (!isNoticed && !isLate) continue;
      this.heard.add(id);
      this.findings.cases.late += 1;
      if (isNoticed) continue;
      this.findings.add(
        'late',
        `order ${id}, ${Math.round((this.readTime() - since) / 1000)} seconds after it came`,
        id,
      );
    }
    this.heard = new Set([...this.heard].filter((id) => waiting.has(id)));
  }

  /** The orders that wait to be accepted, with the moment since when they do. */
  private listWaiting() {
    const { platform, staff } = this.world;
    const orders = staff.providerIds.flatMap((id) => [...(platform.readProvider(id)?.orders.values() ?? [])]);
    return new Map(
      orders.flatMap(({ id, parts }) => {
        const part = parts.find(({ state }) => state === 'waiting_confirmation');
        return part ? [[id, 1000 * part.since]] : [];
      }),
    );
  }

  private isClosed() {
    const [id = 0, another] = this.world.staff.providerIds;
    return !another && !this.world.platform.isOpen(id);
  }

  private isSomebodyThere() {
    const now = this.readTime();
    const { staff } = this.world;
    return now - staff.touchedAt < TOUCH_COUNTS_MS || now - staff.dismissedAt < DISMISSAL_COUNTS_MS;
  }
}
