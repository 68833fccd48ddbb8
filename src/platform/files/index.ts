import { Directory, File, Paths } from 'expo-file-system';
import type { Files } from './contract';

export const files: Files = {
  documentDirectory: Paths.document.uri,

  async append(path, text) {
    const file = new File(path);
    if (!file.exists) file.create({ intermediates: true });
    file.write(text, { append: true });
  },

  read: (path) => new File(path).text(),

  async delete(path) {
    const file = new File(path);
    if (file.exists) file.delete();
  },

  async list(directory) {
    const folder = new Directory(directory);
    if (!folder.exists) return [];
    return folder
      .list()
      .filter((entry) => entry instanceof File)
      .map(({ uri, size }) => ({ path: uri, size: size ?? 0 }))
      .sort((one, other) => (one.path < other.path ? -1 : 1));
  },
};
