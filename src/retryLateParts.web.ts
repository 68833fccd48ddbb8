import { pause } from '@/foundation/pause';

type LoadPart = (path: string) => Promise<void>;

// Expo loads every part of the program that an import() names with this function. It waits forever for a request that hangs,
// and whatever comes with status 200 counts as loaded for good, even the sign-in page of a public network.
const page = globalThis as typeof globalThis & { __loadBundleAsync: LoadPart };
const loadOnce = page.__loadBundleAsync;

const RETRY_AFTER_MS = 15_000;

const tried = new Set<string>();

/** Neither Expo nor the browser requests the same address twice. */
const getAddress = (path: string) =>
  tried.has(path) ? `${path}${path.includes('?') ? '&' : '?'}retry=${Date.now()}` : path;

page.__loadBundleAsync = async (path) => {
  const loading = loadOnce(getAddress(path));
  const isLoaded = await Promise.race([loading.then(() => true), pause(RETRY_AFTER_MS)]).finally(() => tried.add(path));
  // On a slow line, the first request may still win.
  if (!isLoaded) await Promise.race([loading, page.__loadBundleAsync(path)]);
};
