/*
 * Generates the demand of a shift: orders arrive at random intervals that follow a curve, and a
 * few of them are later cancelled or lose their courier. Each arrival schedules the next one on
 * the fake clock, until the time for new orders is over. The provider's settings decide which mix
 * of delivery types, dispatch types and payments an order is drawn from.
 */
import type { Dice } from '../../../sandbox/content/dice';
import type { OrderOptions } from '../../../sandbox/content/orderOptions';
import type { FakeClock } from '../FakeClock';
import type { SoakPlatform } from './openPlatform';

/** Orders per hour, over the course of a shift. */
const DEMAND = [20, 60, 250, 350, 150, 60, 12, 60, 150, 350, 250, 60, 12];
export const OPENS_AFTER_MS = 180_000;
/** Leaves enough time to finish the last orders. */
const CLOSES_BEFORE_END = 4_200_000;
const LONGEST_LEAD_SECONDS = 2400;

/**
 * Repeated entries raise the chance of a value: an even pick gives 'platform' in 3 of 7 cases.
 */
const guests = ['platform', 'platform', 'platform', 'takeaway', 'robot', 'dine_in', 'dine_out'] as const;

const anyTime: readonly [OrderOptions['dispatch_type'], ...OrderOptions['dispatch_type'][]] = [
  'instant',
  'instant',
  'instant',
  'deferred',
  'scheduled',
];

const byCourier = (dice: Dice): OrderOptions => {
  const delivery_type = dice.pick(guests);
  const isEatenHere = delivery_type === 'dine_in' || delivery_type === 'dine_out';
  const canBeCash = delivery_type === 'platform' || delivery_type === 'takeaway';
  return {
    delivery_type,
    dispatch_type: isEatenHere ? 'instant' : dice.pick(anyTime),
    payment: canBeCash && dice.isOneIn(3) ? 'cash' : 'cashless',
  };
};

const byOwnDriver = (dice: Dice): OrderOptions => ({
  delivery_type: dice.pick(['own_delivery', 'own_delivery', 'takeaway'] as const),
  dispatch_type: dice.pick(anyTime),
  payment: dice.isOneIn(3) ? 'cash' : 'cashless',
});

/** Customers: they place orders, and cancel some of them. */
export class Customers {
  orderCount = 0;

  constructor(
    private readonly clock: FakeClock,
    private readonly platform: SoakPlatform,
    private readonly dice: Dice,
  ) {}

  /** Schedules the orders of one shift. */
  scheduleShift(providerIds: readonly number[], start: number, end: number) {
    const [first, last] = [start + OPENS_AFTER_MS, end - CLOSES_BEFORE_END];
    const orderNext = () => {
      // Ends the chain, as nothing is scheduled any more. It also keeps the progress below 1, so
      // the index into the curve stays within its 13 entries.
      if (this.clock.now >= last) return;
      // Even if the provider is inactive and no order results, the chain goes on, so orders resume
      // once it is active again.
      this.order(providerIds[this.dice.between(0, providerIds.length - 1)] ?? 0);
      const progress = (this.clock.now - first) / (last - first);
      // A quarter of the way through, 0.25 * 13 = 3.25 selects entry 3, which is 350 orders per
      // hour.
      const demand = DEMAND[Math.floor(progress * DEMAND.length)] ?? 1;
      // The upper limit is twice the mean gap: at 60 orders per hour, gaps range from 0 to 120
      // seconds, so even draws average one minute.
      this.clock.after(this.dice.between(0, 7_200_000 / demand), orderNext);
    };
    this.clock.at(first, orderNext);
  }

  private order(provider_id: number) {
    const { dice, platform } = this;
    const provider = platform.readProvider(provider_id);
    // An air alert has closed the kitchen.
    if (provider?.availability.status === 'inactive') return;
    const settings = provider?.info.provider_settings;
    // Without a provider record or settings, the order is drawn from the courier mix.
    const options = settings?.active_delivery_type === 'own_delivery' ? byOwnDriver(dice) : byCourier(dice);
    const { order_id } = platform.operator.addOrder({
      provider_id,
      ...options,
      ready_in_seconds: dice.between(900, LONGEST_LEAD_SECONDS),
      state: dice.isOneIn(30) ? 'dispatch_first_init' : 'waiting_confirmation',
    });
    this.orderCount += 1;
    // The two mishaps are drawn independently, so one order can have both. By the time they are
    // due, the order may have ended, which is why both methods look it up again.
    if (dice.isOneIn(40)) this.clock.after(1000 * dice.between(5, 900), () => this.cancel(provider_id, order_id));
    if (dice.isOneIn(40)) this.clock.after(1000 * dice.between(30, 600), () => this.loseCourier(provider_id, order_id));
  }

  private findOpen(providerId: number, orderId: number) {
    const order = this.platform.readProvider(providerId)?.orders.get(orderId);
    // An unknown order gives undefined here, not null, so it counts as not open, just like one
    // that has ended.
    return order?.endedAt === null ? order : undefined;
  }

  private cancel(providerId: number, orderId: number) {
    if (this.findOpen(providerId, orderId)) this.platform.operator.moveOrder({ order_id: orderId, state: 'failed' });
  }

  private loseCourier(providerId: number, orderId: number) {
    // Only a courier in the state 'accepted' can be lost; at any other stage, or without a
    // courier, nothing happens.
    if (this.findOpen(providerId, orderId)?.courier?.state !== 'accepted') return;
    this.platform.operator.moveCourier({ order_id: orderId, state: null });
  }
}
