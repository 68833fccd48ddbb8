import { fileTransport } from '@/foundation/logger';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appLife } from '@/platform/appLife';
import { runAppCleanup } from './appCleanup';

const EXIT_CODE = 100;
const WRITING_LIMIT_IN_MS = 1000;
const WORK_LIMIT_IN_MS = 5000;

let isRestarting = false;
const unfinishedWork = new Set<Promise<unknown>>();

/** Never rejects, and has a time limit: a disk or a printer that hangs must not prevent the end. */
const waitFor = (work: Promise<unknown>, milliseconds: number) =>
  withTimeLimit(work, milliseconds, () => new Error('The end of the app would take too long')).catch(() => {});

const finishWork = async () => {
  while (unfinishedWork.size > 0) await Promise.allSettled(unfinishedWork);
};

export const ExitAppUtil = {
  finishLogFiles: () => waitFor(fileTransport.flush(), WRITING_LIMIT_IN_MS),

  /** Ends at once. So `finishLogFiles` has to come before, and staff can still return while it takes its time. */
  exitApp() {
    runAppCleanup();
    appLife.exit(EXIT_CODE);
  },

  /** For work that the next run would do again, such as printing a receipt. */
  finishBeforeRestart<Result>(work: Promise<Result>) {
    unfinishedWork.add(work);
    return work.finally(() => unfinishedWork.delete(work));
  },

  async restartApp() {
    isRestarting = true;
    await waitFor(finishWork(), WORK_LIMIT_IN_MS);
    await ExitAppUtil.finishLogFiles();
    runAppCleanup();
    appLife.restart();
  },

  isRestarting: () => isRestarting,
};
