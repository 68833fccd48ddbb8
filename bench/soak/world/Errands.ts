/*
 * Lets staff do a random errand in the app after each random pause, until the end of the shift.
 * Each errand gets a set of helpers bound to the app and provider it started with, and those
 * helpers hold it back while something covers the screen.
 */
import { selectProviderIdsWhenLoggedIn } from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { Dice } from '../../../sandbox/content/dice';
import type { App } from '../app/App';
import type { FakeClock } from '../FakeClock';
import { isCovered } from './answerNotice';
import { errands, type Visit } from './staffErrands';

const SECOND = 1000;
/** How long staff wait for a screen to load. */
const PATIENCE_SECONDS = 90;
const LONGEST_SECONDS = 900;

/** Tasks of staff that don't concern orders. They run one at a time, while work on the orders continues. */
export class Errands {
  constructor(
    private readonly clock: FakeClock,
    private readonly dice: Dice,
  ) {}

  async run(end: number, getApp: () => App | null, touch: (app: App) => void) {
    const { clock, dice } = this;
    for (;;) {
      await clock.wait(SECOND * dice.between(30, 600));
      if (clock.now >= end) return;
      const app = getApp();
      const providerIds = app && selectProviderIdsWhenLoggedIn(app.getState());
      // Skips this round and draws a new pause when the app isn't running, nobody is signed in or
      // something covers the screen.
      if (!app || !providerIds || !selectIsUserLoggedIn(app.getState()) || isCovered(app)) continue;
      const providerId = providerIds[dice.between(0, providerIds.length - 1)] ?? 0;
      // Compares the object itself, so an app that was restarted in the meantime counts as gone.
      const isThere = () => getApp() === app && selectIsUserLoggedIn(app.getState());
      const errand = dice.pick(errands)(this.begin(app, providerId, isThere, touch));
      // An errand whose app has gone stays pending forever, so without the time limit this loop
      // would never continue.
      await Promise.race([errand, clock.wait(SECOND * LONGEST_SECONDS)]);
    }
  }

  private begin(app: App, providerId: number, isThere: () => boolean, touch: (app: App) => void): Visit {
    const { clock, dice } = this;
    const wait = (seconds: number) =>
      new Promise<void>((resolve) => {
        const goOn = () => {
          // Leaves the promise unresolved, which stops the errand at this point instead of letting
          // it act on an app that has ended or signed out.
          if (!isThere()) return;
          if (isCovered(app)) clock.after(SECOND, goOn);
          else resolve();
        };
        clock.after(SECOND * seconds, goOn);
      });
    return {
      app,
      dice,
      providerId,
      wait,
      tap: (action) => {
        touch(app);
        app.dispatch(action);
      },
      until: async (isSo) => {
        // Returns in the same way whether the condition was met or patience ran out, so the caller
        // can't tell the two apart.
        for (let seconds = 0; seconds < PATIENCE_SECONDS && !isSo(app.getState()); seconds += 1) await wait(1);
      },
    };
  }
}
