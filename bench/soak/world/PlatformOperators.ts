import type { Dice } from '../../../sandbox/content/dice';
import type { FakeClock } from '../FakeClock';
import type { SoakPlatform } from './openPlatform';

const SECOND = 1000;
/** The app drops suggestions that come within an hour of the last one. */
const LEAST_SECONDS_BETWEEN_SUGGESTIONS = 5000;
const SAVED_BEFORE_SECONDS = 600;
const MAX_NOTICES = 6;

/** Something that the app has to show to staff. */
interface Notice {
  kind: 'suggestion' | 'airAlert';
  id: number;
  providerId: number;
  at: number;
}

/** The platform's operators: they send suggestions, messages and air alerts, deduct money and have incidents. */
export class PlatformOperators {
  notices: Notice[] = [];
  private lastSuggestionAt = 0;

  constructor(
    private readonly clock: FakeClock,
    private readonly platform: SoakPlatform,
    private readonly dice: Dice,
  ) {}

  /** Schedules the events of one shift. */
  scheduleShift(providerIds: readonly number[], end: number) {
    const repeat = (least: number, most: number, act: (providerId: number) => void) => {
      this.clock.after(SECOND * this.dice.between(least, most), () => {
        if (this.clock.now >= end) return;
        act(providerIds[this.dice.between(0, providerIds.length - 1)] ?? 0);
        repeat(least, most, act);
      });
    };
    const { operator } = this.platform;
    // The app loads some code with the first message. Sent early, it isn't mistaken for a memory leak.
    for (const id of providerIds.slice(0, 1)) this.send(id, 'MESSAGE');
    repeat(1200, 3600, (provider_id) => this.suggest(provider_id));
    repeat(300, 1800, (provider_id) => this.deduct(provider_id));
    repeat(300, 1800, (provider_id) => operator.setUnreadSupportCases({ provider_id, count: this.dice.between(0, 3) }));
    repeat(1200, 20_000, (provider_id) => this.warn(provider_id));
    repeat(1200, 20_000, () => this.haveIncident());
  }

  private warn(provider_id: number) {
    if (this.platform.readProvider(provider_id)?.availability.status === 'inactive') return;
    const request = { provider_id, cancels_orders_in_seconds: SAVED_BEFORE_SECONDS };
    this.note('airAlert', provider_id, this.platform.operator.startAirAlert(request).air_alert_action_id);
    // The end of the alert reopens the kitchen, in case staff haven't reacted to it.
    this.clock.after(SECOND * this.dice.between(300, 1800), () =>
      this.platform.operator.setAvailability({ provider_id, status: 'active' }),
    );
  }

  private haveIncident() {
    const { operator } = this.platform;
    operator.setIncident({ status: 'major_outage' });
    this.clock.after(SECOND * this.dice.between(60, 1800), () => operator.setIncident({ status: 'operational' }));
  }

  private note(kind: Notice['kind'], providerId: number, id: number) {
    this.notices = [...this.notices, { kind, id, providerId, at: this.clock.now }].slice(-MAX_NOTICES);
  }

  private suggest(provider_id: number) {
    const { clock, dice } = this;
    const isTooSoon = clock.now - this.lastSuggestionAt < SECOND * LEAST_SECONDS_BETWEEN_SUGGESTIONS;
    const type = isTooSoon || dice.isOneIn(2) ? 'MESSAGE' : 'STATUS_SUGGESTION';
    if (type === 'STATUS_SUGGESTION') this.lastSuggestionAt = clock.now;
    this.send(provider_id, type);
  }

  private send(provider_id: number, type: 'MESSAGE' | 'STATUS_SUGGESTION') {
    this.note('suggestion', provider_id, this.platform.operator.triggerAction({ provider_id, type }).action_id);
  }

  /** Deducts money for the last order, as after a complaint. */
  private deduct(provider_id: number) {
    const [last] = this.platform.readProvider(provider_id)?.history ?? [];
    if (last) this.platform.operator.deduct({ provider_id, order_id: last.order_id, amount: 1 });
  }
}
