import { diceOf } from '../../../sandbox/content/dice';
import type { FakeClock } from '../FakeClock';
import { Customers } from './Customers';
import { Errands } from './Errands';
import { NetworkTroubles } from './NetworkTroubles';
import { openPlatform } from './openPlatform';
import { PlatformOperators } from './PlatformOperators';
import { Replica } from './Replica';
import { Staff } from './Staff';

/** Everything around one tablet. All random values come from the seed, including those of the app. */
export const openWorld = (clock: FakeClock, seed: number) => {
  const chance = diceOf(seed);
  const newDice = () => diceOf(chance.between(1, 2 ** 31));
  const appDice = newDice();
  Math.random = () => appDice.between(0, 2 ** 30 - 1) / 2 ** 30;

  const platform = openPlatform(clock, chance.isOneIn(2));
  return {
    platform,
    replica: new Replica(platform, () => clock.now),
    networkTroubles: new NetworkTroubles(clock, newDice()),
    customers: new Customers(clock, platform, newDice()),
    staff: new Staff(clock, newDice()),
    /** For restarts and clock errors of the tablet. */
    tabletDice: newDice(),
    errands: new Errands(clock, newDice()),
    platformOperators: new PlatformOperators(clock, platform, newDice()),
  };
};

export type World = ReturnType<typeof openWorld>;
