import { createIndexedDatabase, toPromise } from '../indexedDatabase';

/** The key for the secrets, encrypted with `guard`: a key that scripts can use, but not read. */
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

const readStored = (): Promise<SealedKey | undefined> =>
  runInDatabase('readonly', (transaction) => toPromise(transaction.objectStore(STORE).get(NAME)));

/** When two tabs start at the same time, both use the key that was stored first. */
const keepFirst = (candidate: SealedKey) =>
  runInDatabase('readwrite', async (transaction) => {
    const store = transaction.objectStore(STORE);
    const kept: SealedKey | undefined = await toPromise(store.get(NAME));
    if (!kept) store.put(candidate, NAME);
    return kept ?? candidate;
  });

/** Resolves to the same key whenever the page is opened in this browser. Rejects on pages served over plain http. */
export const loadPageKey = async () => {
  const { guard, iv, sealed } = (await readStored()) ?? (await keepFirst(await makeSealedKey()));
  return new Uint8Array(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, guard, sealed));
};
