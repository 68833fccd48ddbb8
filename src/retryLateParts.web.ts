import { pause } from '@/foundation/pause';

type LoadPart = (path: string) => Promise<void>;

// In the browser, each import() loads its part of the program by this function of Expo's, which needs help in two cases:
// - A request that hangs: Expo waits for it forever.
// - Another page that comes with status 200, such as the sign-in page of a public network: Expo takes it for the part, and
//   never requests it again. The import() fails, and so does each repetition by `fetchUntilItComes`.
const page = globalThis as typeof globalThis & { __loadBundleAsync: LoadPart };
const loadOnce = page.__loadBundleAsync;

const RETRY_AFTER_MS = 15_000;

const tried = new Set<string>();

/** A retry needs a new address: neither Expo nor the browser may request the same one twice. */
const getAddress = (path: string) =>
  tried.has(path) ? `${path}${path.includes('?') ? '&' : '?'}retry=${Date.now()}` : path;

page.__loadBundleAsync = async (path) => {
  const loading = loadOnce(getAddress(path));
  const isLoaded = await Promise.race([loading.then(() => true), pause(RETRY_AFTER_MS)]).finally(() => tried.add(path));
  // On a slow line, the first request may still be the faster one.
  if (!isLoaded) await Promise.race([loading, page.__loadBundleAsync(path)]);
};
