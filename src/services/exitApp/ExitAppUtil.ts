import { fileTransport } from '@/foundation/logger';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appLife } from '@/platform/appLife';
import { runAppCleanup } from './appCleanup';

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
  /** Every exit and restart begins with this, so that resources are released and the log files are complete. */
  async prepareEnd() {
    runAppCleanup();
    await waitFor(fileTransport.flush(), WRITING_LIMIT_IN_MS);
  },

  /** For work that the next run would do again, such as printing a receipt. */
  finishBeforeRestart<Result>(work: Promise<Result>) {
    unfinishedWork.add(work);
    return work.finally(() => unfinishedWork.delete(work));
  },

  async restartApp() {
    isRestarting = true;
    await waitFor(finishWork(), WORK_LIMIT_IN_MS);
    await ExitAppUtil.prepareEnd();
    appLife.restart();
  },

  isRestarting: () => isRestarting,
};
