import { appLife } from '@/platform/appLife';
import { runAppCleanup } from './appCleanup';
import { finishLastWrites } from './lastWrites';

const EXIT_CODE = 100;

let isRestarting = false;

/** The one way to end or to restart the process. */
export const ExitAppUtil = {
  async exitApp() {
    runAppCleanup();
    await finishLastWrites();
    appLife.exit(EXIT_CODE);
  },

  async restartApp() {
    isRestarting = true;
    runAppCleanup();
    await finishLastWrites();
    appLife.restart();
  },

  isRestarting: () => isRestarting,
};
