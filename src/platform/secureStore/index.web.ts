import { createLocalRecords } from '../localRecords';
import type { SecureStore } from './contract';
import { decryptText, encryptText } from './encryptText';
import { loadPageKey } from './loadPageKey';

// In a browser, the stored texts are encrypted, and no script can read their key. The saved login is still not safe from
// everybody: the key is stored in the browser's profile, so it also works in a copy of that profile, for code that runs in
// the page, and for other people who use the browser under the same account of the computer. Only signing out protects
// against these.

/** A browser database that doesn't respond must not block the start of the app. */
const TIMEOUT_MS = 5000;

const records = createLocalRecords('secure');
const forThisPage = new Map<string, string>();
let pageKey: Uint8Array | undefined;

const resolveAfterTimeout = () =>
  new Promise<undefined>((resolve) => {
    setTimeout(resolve, TIMEOUT_MS, undefined);
  });

const read = (key: Uint8Array, name: string) => {
  const encrypted = records.get(name);
  try {
    return encrypted && decryptText(key, encrypted);
  } catch {
    // A damaged secret counts as missing.
    return null;
  }
};

export const secureStore: SecureStore = {
  async prepare() {
    pageKey = await Promise.race([loadPageKey(), resolveAfterTimeout()]).catch(() => undefined);
  },
  isLasting: () => pageKey !== undefined,
  getItem: (name) => (pageKey ? read(pageKey, name) : (forThisPage.get(name) ?? null)),
  setItem(name, value) {
    if (pageKey) records.set(name, encryptText(pageKey, value));
    else forThisPage.set(name, value);
  },
};
