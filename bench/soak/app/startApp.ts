import type { App, AppWatcher } from './App';
import type { Disk } from './Disk';
import { insertDisk } from './insertDisk';

/** Starts the app on what its last run left; hidden, when the tablet does it behind another app. */
export const startApp = async (disk: Disk, watcher: AppWatcher, isHidden: boolean): Promise<App> => {
  insertDisk(disk);
  // Loaded only now: some modules read the disk at once.
  const { runApp } = await import('./runApp');
  return runApp(watcher, isHidden);
};

export type StartApp = typeof startApp;
