import { selectIsAirAlertOverlayVisible } from '@/rdx/airAlert/selectors';
import type { RootState } from '@/rdx/allReducers';
import { selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders } from '@/rdx/order/selectors';
import { selectIsProviderAvailable, selectIsSingleProviderMode } from '@/rdx/provider/selectors';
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
 * An air alert covers the screen until somebody taps it, and goes before the alerts of orders. In the kitchen that it closed,
 * an order's alert goes by itself after a few seconds, and stays away until the kitchen is open again.
 */
const isHeldBack = (state: RootState) =>
  selectIsAirAlertOverlayVisible(state) ||
  (selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders(state) &&
    selectIsSingleProviderMode(state) &&
    !selectIsProviderAvailable(state));

/** An order that the app has been told of must ring for as long as it waits and nobody is there. */
export class RingWatch implements Watch {
  private readonly orders = new Map<number, Waiting>();
  /** Orders that wait on the platform, whether or not the app knows of them, and were heard or counted as late. */
  private heard = new Set<number>();
  private startedAt = 0;
  /** When an air alert last held back the alerts of orders. */
  private heldBackAt = 0;

  constructor(
    private readonly world: Pick<World, 'platform' | 'staff' | 'weather'>,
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
    if (isHeldBack(app.getState())) {
      this.heldBackAt = this.readTime();
      return;
    }
    const isNoticed = app.isRinging() || this.isSomebodyThere();
    this.lookForLateRings(app, isNoticed);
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
    this.startedAt = 0;
  }

  private lookForLateRings(app: App, isNoticed: boolean) {
    this.startedAt ||= this.readTime();
    const { clearSince } = this.world.weather;
    const waiting = this.listWaiting(app);
    for (const [id, since] of waiting) {
      if (isNoticed) this.heard.add(id);
      if (this.heard.has(id) || clearSince === null) continue;
      const silence = this.readTime() - Math.max(since, clearSince, this.startedAt, this.heldBackAt);
      if (silence <= LATEST_RING_MS) continue;
      this.heard.add(id);
      this.findings.add(
        'late',
        `order ${id}, ${Math.round((this.readTime() - since) / 1000)} seconds after it came`,
        id,
      );
    }
    this.heard = new Set([...this.heard].filter((id) => waiting.has(id)));
  }

  /** The orders that wait to be accepted, with the moment since when they do. */
  private listWaiting(app: App) {
    const providerIds = app.getState().provider.providerInfos.data?.provider_ids ?? [];
    const orders = providerIds.flatMap((id) => [...(this.world.platform.readProvider(id)?.orders.values() ?? [])]);
    return new Map(
      orders.flatMap(({ id, parts }) => {
        const part = parts.find(({ state }) => state === 'waiting_confirmation');
        return part ? [[id, 1000 * part.since]] : [];
      }),
    );
  }

  private isSomebodyThere() {
    const now = this.readTime();
    const { staff } = this.world;
    return now - staff.touchedAt < TOUCH_COUNTS_MS || now - staff.dismissedAt < DISMISSAL_COUNTS_MS;
  }
}
