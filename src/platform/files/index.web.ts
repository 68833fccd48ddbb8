import { answerOf, createIndexedDatabase } from '../indexedDatabase';
import type { Files, StoredFile } from './contract';

interface Piece {
  path: string;
  text: string;
}

// A file is the pieces that were added to it, so that adding never rewrites what is there.
const runInDatabase = createIndexedDatabase('files', (database) => {
  database.createObjectStore('files', { keyPath: 'path' });
  database.createObjectStore('pieces', { autoIncrement: true }).createIndex('path', 'path');
});

/** Every path that begins with the folder's. */
const insideOf = (directory: string) => IDBKeyRange.bound(`${directory}/`, `${directory}/\uffff`);

export const files: Files = {
  documentDirectory: '/',

  append: (path, text) =>
    runInDatabase('readwrite', async (transaction) => {
      const store = transaction.objectStore('files');
      const file: StoredFile | undefined = await answerOf(store.get(path));
      const size = (file?.size ?? 0) + new TextEncoder().encode(text).length;
      store.put({ path, size } satisfies StoredFile);
      transaction.objectStore('pieces').add({ path, text } satisfies Piece);
    }),

  read: (path) =>
    runInDatabase('readonly', async (transaction) => {
      const pieces: Piece[] = await answerOf(transaction.objectStore('pieces').index('path').getAll(path));
      if (pieces.length === 0) throw new Error(`No such file: ${path}`);
      return pieces.map(({ text }) => text).join('');
    }),

  delete: (path) =>
    runInDatabase('readwrite', async (transaction) => {
      transaction.objectStore('files').delete(path);
      const pieces = transaction.objectStore('pieces');
      for (const key of await answerOf(pieces.index('path').getAllKeys(path))) pieces.delete(key);
    }),

  list: (directory) =>
    runInDatabase('readonly', (transaction) =>
      answerOf<StoredFile[]>(transaction.objectStore('files').getAll(insideOf(directory))),
    ),
};
