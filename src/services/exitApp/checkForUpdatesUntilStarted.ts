// Registers the task without which timers stop as soon as the screen is dark.
import '@/platform/keepAlive';
import { updates } from '@/platform/updates';
import { ExitAppUtil } from './ExitAppUtil';

const INTERVAL_MS = 60_000;

let timer: ReturnType<typeof setInterval> | undefined;

export const isStarting = () => timer !== undefined;

const installNextUpdate = async () => {
  const { isAvailable } = await updates.checkForUpdate();
  if (!isAvailable) return;
  await updates.fetchUpdate();
  if (isStarting()) await ExitAppUtil.restartApp();
};

/** If the app can't start because of a broken update, only the next one can help, and nothing else would install it. */
export const checkForUpdatesUntilStarted = () => {
  timer = setInterval(() => installNextUpdate().catch(() => {}), INTERVAL_MS);
};

export const noteStart = () => {
  clearInterval(timer);
  timer = undefined;
};
