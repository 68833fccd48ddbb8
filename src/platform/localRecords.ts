/**
 * One group of texts in the browser's localStorage. Nothing is cached, since other tabs of the app write there too.
 * Every function throws where the browser forbids storage, and `set` also when the storage is full.
 */
export const createLocalRecords = (group: string) => {
  const prefix = `${group}/`;
  const getKeys = () =>
    Object.keys(localStorage)
      .filter((name) => name.startsWith(prefix))
      .map((name) => name.slice(prefix.length));
  return {
    getKeys,
    get: (key: string) => localStorage.getItem(prefix + key),
    set: (key: string, text: string) => localStorage.setItem(prefix + key, text),
    remove: (key: string) => localStorage.removeItem(prefix + key),
    clear: () => {
      for (const key of getKeys()) localStorage.removeItem(prefix + key);
    },
  };
};
