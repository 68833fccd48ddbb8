import type { Files } from './contract';

interface FakeFiles extends Files {
  /** Text by path. */
  contents: Map<string, string>;
  /** Tests replace this to delay writing, or to make it fail. */
  beforeWriting: () => Promise<void>;
  reset(): void;
}

const sizeOf = (text: string) => new TextEncoder().encode(text).length;

export const files: FakeFiles = {
  contents: new Map(),
  beforeWriting: async () => {},
  reset() {
    files.contents.clear();
    files.beforeWriting = async () => {};
  },
  documentDirectory: 'file:///documents/',
  async append(path, text) {
    await files.beforeWriting();
    files.contents.set(path, (files.contents.get(path) ?? '') + text);
  },
  async read(path) {
    const text = files.contents.get(path);
    if (text === undefined) throw new Error(`No such file: ${path}`);
    return text;
  },
  async delete(path) {
    files.contents.delete(path);
  },
  async list(directory) {
    const own = [...files.contents].filter(([path]) => path.startsWith(`${directory}/`)).sort();
    return own.map(([path, text]) => ({ path, size: sizeOf(text) }));
  },
};
