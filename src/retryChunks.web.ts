import { pause } from '@/foundation/pause';

type LoadChunk = (path: string) => Promise<void>;

// In the browser, each import() loads its chunk with this function of Expo's, which doesn't cope with two faults:
// - A request that hangs: Expo waits for it forever.
// - Another page with status 200, such as the sign-in page of a public network: Expo takes it for the chunk and never
//   requests the chunk again. The import() fails, and so does every retry of `loadWithRetries`.
const page = globalThis as typeof globalThis & { __loadBundleAsync: LoadChunk };
const loadOnce = page.__loadBundleAsync;

const RETRY_AFTER_MS = 15_000;

const requested = new Set<string>();

/** A retry needs a new address, because Expo and the browser would reuse the result of the first request. */
const getAddress = (path: string) =>
  requested.has(path) ? `${path}${path.includes('?') ? '&' : '?'}retry=${Date.now()}` : path;

page.__loadBundleAsync = async (path) => {
  const loading = loadOnce(getAddress(path));
  const isLoaded = await Promise.race([loading.then(() => true), pause(RETRY_AFTER_MS)]).finally(() =>
    requested.add(path),
  );
  // On a slow connection, the first request may still finish before the retry.
  if (!isLoaded) await Promise.race([loading, page.__loadBundleAsync(path)]);
};
