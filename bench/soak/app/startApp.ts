import { encryptedStores } from '@/platform/encryptedStore/index.fake';
import { files } from '@/platform/files/index.fake';
import { keyValueStore } from '@/platform/keyValueStore/index.fake';
import { secureStore } from '@/platform/secureStore/index.fake';
import type { App, AppWatcher } from './App';
import type { Disk } from './Disk';

/** Lets the app find what its last run left. Comes before the app's own modules, some of which read at once. */
const insertDisk = (disk: Disk) => {
  encryptedStores.kept = disk.stores;
  keyValueStore.items = disk.items;
  for (const [name, value] of disk.secrets) secureStore.items.set(name, value);
  disk.secrets = secureStore.items;
  Object.assign(files, {
    append: async (path: string, text: string) => void disk.files.set(path, (disk.files.get(path) ?? 0) + text.length),
    delete: async (path: string) => void disk.files.delete(path),
    list: async () => [...disk.files].sort().map(([path, size]) => ({ path, size })),
  } satisfies Partial<typeof files>);
};

/** Starts the app on what its last run left; hidden, when the tablet does it behind another app. */
export const startApp = async (disk: Disk, watcher: AppWatcher, isHidden: boolean): Promise<App> => {
  insertDisk(disk);
  // Loaded only now: some modules read the disk at once.
  const { runApp } = await import('./runApp');
  return runApp(watcher, isHidden);
};

export type StartApp = typeof startApp;
