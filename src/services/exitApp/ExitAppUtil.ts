import { fileTransport } from '@/foundation/logger';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appLife } from '@/platform/appLife';
import { runAppCleanup } from './appCleanup';

const EXIT_CODE = 100;
const WRITING_LIMIT_IN_MS = 1000;

let isRestarting = false;

/** Never fails, and never holds the end of the process up for long: a disk that hangs must not keep the app alive. */
const finishLogFiles = () =>
  withTimeLimit(fileTransport.flush(), WRITING_LIMIT_IN_MS, () => new Error('The log files take too long')).catch(
    () => {},
  );

/** The one way to end or to restart the process. */
export const ExitAppUtil = {
  async exitApp() {
    runAppCleanup();
    await finishLogFiles();
    appLife.exit(EXIT_CODE);
  },

  async restartApp() {
    isRestarting = true;
    runAppCleanup();
    await finishLogFiles();
    appLife.restart();
  },

  isRestarting: () => isRestarting,
};
