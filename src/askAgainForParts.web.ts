// Every import() of the browser's build goes through one function, which waits without end for a connection that hangs.
type LoadPart = (path: string) => Promise<void>;

const page = globalThis as typeof globalThis & { __loadBundleAsync: LoadPart };
const loadOnce = page.__loadBundleAsync;

/** On a slow line, the first request may still win. */
const PATIENCE_MS = 15_000;

/** Under an address of its own: for the same one, the browser would wait for the answer that doesn't come. */
const nameAgain = (path: string) => `${path}${path.includes('?') ? '&' : '?'}again`;

page.__loadBundleAsync = (path) =>
  new Promise((resolve, reject) => {
    const nextTry = setTimeout(() => page.__loadBundleAsync(nameAgain(path)).then(resolve, reject), PATIENCE_MS);
    loadOnce(path)
      .then(resolve, reject)
      .finally(() => clearTimeout(nextTry));
  });
