import type { Dice } from '../../../sandbox/content/dice';
import type { FakeClock } from '../FakeClock';
import { clearRoad, type Road, troubles } from './troubles';

/** Weights as a list in which each trouble stands as often as it is to come. */
const drawFrom = troubles.flatMap((trouble) => Array.from({ length: trouble.weight }, () => trouble));

/** Lets good times and troubles between the tablet and the platform follow each other. */
export class Weather {
  name = 'clear';
  /** Since when all has been well; null during a trouble. */
  clearSince: number | null;
  /** The same for all that orders need. */
  ordersClearSince: number | null;
  isTabletOnline = true;
  private road: Road;

  constructor(
    private readonly clock: FakeClock,
    private readonly dice: Dice,
  ) {
    this.clearSince = clock.now;
    this.ordersClearSince = clock.now;
    this.road = clearRoad(dice);
    this.clock.after(1000 * dice.between(60, 900), () => this.worsen());
  }

  meet(operation: string) {
    return this.road.meet(operation);
  }

  private worsen() {
    const trouble = drawFrom[this.dice.between(0, drawFrom.length - 1)] ?? troubles[0];
    this.road = trouble.begin(this.dice);
    this.name = [trouble.name, this.road.detail].filter(Boolean).join(' ');
    this.clearSince = null;
    if (!trouble.sparesOrders) this.ordersClearSince = null;
    this.isTabletOnline = !trouble.isNoticed;
    this.clock.after(1000 * this.dice.between(...trouble.seconds), () => this.clear());
  }

  private clear() {
    this.name = 'clear';
    this.clearSince = this.clock.now;
    this.ordersClearSince ??= this.clock.now;
    this.isTabletOnline = true;
    this.road = clearRoad(this.dice);
    this.clock.after(1000 * this.dice.between(60, 1800), () => this.worsen());
  }
}
