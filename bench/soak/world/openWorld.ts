import { diceOf } from '../../../sandbox/content/dice';
import type { FakeClock } from '../FakeClock';
import { Eaters } from './Eaters';
import { Errands } from './Errands';
import { Headquarters } from './Headquarters';
import { openPlatform } from './openPlatform';
import { Replica } from './Replica';
import { Staff } from './Staff';
import { Weather } from './Weather';

/** Everything around one tablet. All of its chance comes from the seed, that of the app included. */
export const openWorld = (clock: FakeClock, seed: number) => {
  const chance = diceOf(seed);
  const newDice = () => diceOf(chance.between(1, 2 ** 31));
  const appDice = newDice();
  Math.random = () => appDice.between(0, 2 ** 30 - 1) / 2 ** 30;

  const platform = openPlatform(clock, chance.isOneIn(2));
  return {
    platform,
    replica: new Replica(platform, () => clock.now),
    weather: new Weather(clock, newDice()),
    eaters: new Eaters(clock, platform, newDice()),
    staff: new Staff(clock, newDice()),
    /** For whatever happens to the tablet itself. */
    tabletDice: newDice(),
    errands: new Errands(clock, newDice()),
    headquarters: new Headquarters(clock, platform, newDice()),
  };
};

export type World = ReturnType<typeof openWorld>;
