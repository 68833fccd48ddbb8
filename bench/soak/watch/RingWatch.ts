import type { App } from '../app/App';
import type { World } from '../world/openWorld';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** For this long after a touch, or after closing an alert, staff know about the waiting orders. */
const SILENT_AFTER_TOUCH_MS = 30_000;
const SILENT_AFTER_DISMISSAL_MS = 60_000;

/**
 * The app rings at the latest when the second poll lists an order, even if the order can't be fetched. It waits a few seconds
 * longer for orders that it accepts automatically.
 */
const POLLS_BEFORE_RING = 2;
const MAX_SILENT_SECONDS = 15;

/**
 * An order must ring this long after it was placed, or after the network works again if that is later. A poll from the time
 * without network can take a minute to end.
 */
const MAX_DELAY_MS = 60_000;

interface Waiting {
  silentSeconds: number;
  silentPolls: number;
}

/**
 * Checks that an order that a poll has listed rings until somebody uses the tablet, whatever else is shown or goes wrong. The
 * only exception is an account with a single kitchen while this is closed: there, the ring ends after a few seconds.
 */
export class RingWatch implements Watch {
  private readonly orders = new Map<number, Waiting>();
  /** Orders that have rung or were counted as late, among those that wait on the platform. */
  private checked = new Set<number>();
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
      if (order) order.silentPolls += 1;
      else this.orders.set(id, { silentSeconds: 0, silentPolls: 1 });
      if (!order) this.findings.cases.silence += 1;
    }
  }

  tick(app: App) {
    if (this.isClosed()) {
      this.closedAt = this.readTime();
      this.orders.clear();
      return;
    }
    const isNoticed = app.isRinging() || this.isInUse();
    const waiting = this.listWaiting();
    this.lookForLateRings(waiting, isNoticed);
    for (const [id, order] of this.orders) {
      if (!waiting.has(id)) this.orders.delete(id);
      if (isNoticed) Object.assign(order, { silentSeconds: 0, silentPolls: 0 });
      else if (order.silentPolls >= POLLS_BEFORE_RING) order.silentSeconds += 1;
      if (order.silentSeconds <= MAX_SILENT_SECONDS) continue;
      const alert = app.getState().order.visibleOrderAlertType ?? 'no';
      this.findings.add('silence', `order ${id} waits with ${alert} alert, but without a sound`, id);
      // Each order is reported only once.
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
      if (this.checked.has(id)) continue;
      const silentSince = Math.max(since, clearSince ?? Number.POSITIVE_INFINITY, this.startedAt, this.closedAt);
      const isLate = this.readTime() - silentSince > MAX_DELAY_MS;
      if (!isNoticed && !isLate) continue;
      this.checked.add(id);
      this.findings.cases.late += 1;
      if (isNoticed) continue;
      this.findings.add(
        'late',
        `order ${id}, ${Math.round((this.readTime() - since) / 1000)} seconds after it came`,
        id,
      );
    }
    this.checked = new Set([...this.checked].filter((id) => waiting.has(id)));
  }

  /** The orders that wait to be accepted, by id, with the time since when they wait. */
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

  private isInUse() {
    const now = this.readTime();
    const { staff } = this.world;
    return now - staff.touchedAt < SILENT_AFTER_TOUCH_MS || now - staff.dismissedAt < SILENT_AFTER_DISMISSAL_MS;
  }
}
