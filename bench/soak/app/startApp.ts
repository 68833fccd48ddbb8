import { encryptedStores } from '@/platform/encryptedStore/index.fake';
import { files } from '@/platform/files/index.fake';
import { keyValueStore } from '@/platform/keyValueStore/index.fake';
import { secureStore } from '@/platform/secureStore/index.fake';
import type { App, AppWatcher } from './App';
import type { Disk } from './Disk';

/** Connects the fake device to the storage of the last run. */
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

/** Starts the app with the storage of its last run. With `isHidden` it starts in the background, without screens. */
export const startApp = async (disk: Disk, watcher: AppWatcher, isHidden: boolean): Promise<App> => {
  insertDisk(disk);
  // A dynamic import, because some modules read the storage as soon as they are loaded.
  const { runApp } = await import('./runApp');
  return runApp(watcher, isHidden);
};

export type StartApp = typeof startApp;
