import { createLocalRecords } from '../localRecords';
import type { SecureStore } from './contract';
import { loadPageKey } from './loadPageKey';
import { sealText, unsealText } from './sealText';

// What a browser can promise: whoever reads the page's stored texts finds nothing but ciphers, and no script can read the
// key to them. What it cannot: the key lies in the browser's profile, so a copy of the whole profile opens the saved login
// elsewhere; so can code that runs in the page itself, and whoever uses this browser under the same account of the
// computer. Signing out is what protects an account there.

/** A browser that does not answer must not hold up the start. */
const LONGEST_WAIT = 5000;

const records = createLocalRecords('secure');
const forThisPage = new Map<string, string>();
let pageKey: Uint8Array | undefined;

const giveUpLater = () =>
  new Promise<undefined>((resolve) => {
    setTimeout(resolve, LONGEST_WAIT, undefined);
  });

const read = (key: Uint8Array, name: string) => {
  const sealed = records.get(name);
  try {
    return sealed && unsealText(key, sealed);
  } catch {
    // A damaged secret is a lost one.
    return null;
  }
};

export const secureStore: SecureStore = {
  async prepare() {
    pageKey = await Promise.race([loadPageKey(), giveUpLater()]).catch(() => undefined);
  },
  isLasting: () => pageKey !== undefined,
  getItem: (name) => (pageKey ? read(pageKey, name) : (forThisPage.get(name) ?? null)),
  setItem(name, value) {
    if (pageKey) records.set(name, sealText(pageKey, value));
    else forThisPage.set(name, value);
  },
};
