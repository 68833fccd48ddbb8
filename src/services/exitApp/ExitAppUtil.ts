import { fileTransport } from '@/foundation/logger';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appLife } from '@/platform/appLife';
import { runAppCleanup } from './appCleanup';

const EXIT_CODE = 100;
const WRITING_LIMIT_IN_MS = 1000;

let isRestarting = false;

/** Never rejects, and has a time limit: a disk that hangs must not prevent the exit. */
const finishLogFiles = () =>
  withTimeLimit(fileTransport.flush(), WRITING_LIMIT_IN_MS, () => new Error('The log files take too long')).catch(
    () => {},
  );

/** Every exit and restart goes through here, so that resources are released and the log files are complete. */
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
