import { answerOf, createIndexedDatabase } from '../indexedDatabase';

/** The key that seals the secrets, itself sealed by one that the browser uses for the page but never shows. */
interface SealedKey {
  guard: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  sealed: ArrayBuffer;
}

const STORE = 'keys';
const NAME = 'page';

const runInDatabase = createIndexedDatabase('secure-store', (database) => database.createObjectStore(STORE));

const makeSealedKey = async (): Promise<SealedKey> => {
  const guard = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const key = crypto.getRandomValues(new Uint8Array(32));
  return { guard, iv, sealed: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, guard, key) };
};

const readKept = (): Promise<SealedKey | undefined> =>
  runInDatabase('readonly', (transaction) => answerOf(transaction.objectStore(STORE).get(NAME)));

/** Of two tabs that start at once, the first one's key stands for both. */
const keepFirst = (candidate: SealedKey) =>
  runInDatabase('readwrite', async (transaction) => {
    const store = transaction.objectStore(STORE);
    const kept: SealedKey | undefined = await answerOf(store.get(NAME));
    if (!kept) store.put(candidate, NAME);
    return kept ?? candidate;
  });

/** The same key at every start of the page in this browser. Fails on pages that came by plain http. */
export const loadPageKey = async () => {
  const { guard, iv, sealed } = (await readKept()) ?? (await keepFirst(await makeSealedKey()));
  return new Uint8Array(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, guard, sealed));
};
