import type { Dice } from '../../../sandbox/content/dice';
import type { FakeClock } from '../FakeClock';
import { goodNetwork, type NetworkState, troubles } from './troubles';

/** Contains each trouble as often as its weight says, for a weighted random choice. */
const weightedTroubles = troubles.flatMap((trouble) => Array.from({ length: trouble.weight }, () => trouble));

/** The state of the network and the platform: times without trouble alternate with random troubles. */
export class NetworkTroubles {
  name = 'no trouble';
  /** Start of the current time without trouble; null during a trouble. */
  clearSince: number | null;
  /** The same, but troubles that don't affect orders are ignored. */
  ordersClearSince: number | null;
  isTabletOnline = true;
  private network: NetworkState;

  constructor(
    private readonly clock: FakeClock,
    private readonly dice: Dice,
  ) {
    this.clearSince = clock.now;
    this.ordersClearSince = clock.now;
    this.network = goodNetwork(dice);
    this.clock.after(1000 * dice.between(60, 900), () => this.startTrouble());
  }

  transfer(operation: string) {
    return this.network.transfer(operation);
  }

  private startTrouble() {
    const trouble = weightedTroubles[this.dice.between(0, weightedTroubles.length - 1)] ?? troubles[0];
    this.network = trouble.begin(this.dice);
    this.name = [trouble.name, this.network.detail].filter(Boolean).join(' ');
    this.clearSince = null;
    if (!trouble.sparesOrders) this.ordersClearSince = null;
    this.isTabletOnline = !trouble.isNoticed;
    this.clock.after(1000 * this.dice.between(...trouble.seconds), () => this.endTrouble());
  }

  private endTrouble() {
    this.name = 'no trouble';
    this.clearSince = this.clock.now;
    this.ordersClearSince ??= this.clock.now;
    this.isTabletOnline = true;
    this.network = goodNetwork(this.dice);
    this.clock.after(1000 * this.dice.between(60, 1800), () => this.startTrouble());
  }
}
