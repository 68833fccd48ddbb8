import { fileTransport } from '@/foundation/logger';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appLife } from '@/platform/appLife';
import { runAppCleanup } from './appCleanup';

const WRITING_LIMIT_IN_MS = 1000;

let isRestarting = false;

/** Never rejects, and has a time limit: a disk that hangs must not prevent the exit. */
const finishLogFiles = () =>
  withTimeLimit(fileTransport.flush(), WRITING_LIMIT_IN_MS, () => new Error('The log files take too long')).catch(
    () => {},
  );

export const ExitAppUtil = {
  /** Every exit and restart begins with this, so that resources are released and the log files are complete. */
  async prepareEnd() {
    runAppCleanup();
    await finishLogFiles();
  },

  async restartApp() {
    isRestarting = true;
    await ExitAppUtil.prepareEnd();
    appLife.restart();
  },

  isRestarting: () => isRestarting,
};
