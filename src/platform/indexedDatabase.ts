type Work<Result> = (transaction: IDBTransaction) => Promise<Result>;

export const toPromise = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const waitForEnd = (transaction: IDBTransaction) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });

/** A database of the browser, opened when first needed and again after the browser closed it. */
export const createIndexedDatabase = (name: string, setUp: (database: IDBDatabase) => void) => {
  let opening: Promise<IDBDatabase> | undefined;

  const open = async () => {
    const request = indexedDB.open(name, 1);
    request.onupgradeneeded = () => setUp(request.result);
    const database = await toPromise(request);
    database.onclose = () => {
      opening = undefined;
    };
    return database;
  };

  const openOnce = () => {
    opening ??= open().catch((error) => {
      opening = undefined;
      throw error;
    });
    return opening;
  };

  /** Runs the work in one transaction: either all of its changes are saved, or none. */
  return async <Result>(mode: IDBTransactionMode, work: Work<Result>) => {
    const database = await openOnce();
    const transaction = database.transaction([...database.objectStoreNames], mode);
    const [result] = await Promise.all([work(transaction), waitForEnd(transaction)]);
    return result;
  };
};
