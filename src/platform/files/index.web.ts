import { createIndexedDatabase, toPromise } from '../indexedDatabase';
import type { Files, StoredFile } from './contract';

interface Piece {
  path: string;
  text: string;
}

// A file is stored as the pieces that were appended to it, so that appending never rewrites the existing text.
const runInDatabase = createIndexedDatabase('files', (database) => {
  database.createObjectStore('files', { keyPath: 'path' });
  database.createObjectStore('pieces', { autoIncrement: true }).createIndex('path', 'path');
});

/** The key range of all files in the folder. */
const insideOf = (directory: string) => IDBKeyRange.bound(`${directory}/`, `${directory}/\uffff`);

export const files: Files = {
  documentDirectory: '/',

  append: (path, text) =>
    runInDatabase('readwrite', async (transaction) => {
      const store = transaction.objectStore('files');
      const file: StoredFile | undefined = await toPromise(store.get(path));
      const size = (file?.size ?? 0) + new TextEncoder().encode(text).length;
      store.put({ path, size } satisfies StoredFile);
      transaction.objectStore('pieces').add({ path, text } satisfies Piece);
    }),

  read: (path) =>
    runInDatabase('readonly', async (transaction) => {
      const pieces: Piece[] = await toPromise(transaction.objectStore('pieces').index('path').getAll(path));
      if (pieces.length === 0) throw new Error(`No such file: ${path}`);
      return pieces.map(({ text }) => text).join('');
    }),

  delete: (path) =>
    runInDatabase('readwrite', async (transaction) => {
      transaction.objectStore('files').delete(path);
      const pieces = transaction.objectStore('pieces');
      for (const key of await toPromise(pieces.index('path').getAllKeys(path))) pieces.delete(key);
    }),

  list: (directory) =>
    runInDatabase('readonly', (transaction) =>
      toPromise<StoredFile[]>(transaction.objectStore('files').getAll(insideOf(directory))),
    ),
};
