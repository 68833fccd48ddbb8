// expo-file-system: files contain text only, and a folder exists while it contains files.
const HOME = 'file:///data/user/0/food.tarv.partner';

export const fileSystem = (tablet) => {
  const { disk, node } = tablet;
  const { SharedObject, sync, refuse } = tablet.expo;
  const { files } = disk;
  const fail = (message) => refuse('ERR_FILESYSTEM', message);

  class FileSystemFile extends SharedObject {
    constructor(uri) {
      super();
      this.uri = uri;
    }
    validatePath() {}
    get exists() {
      return files.has(this.uri);
    }
    get size() {
      return this.exists ? node.Buffer.byteLength(files.get(this.uri)) : null;
    }
    create({ overwrite = false, intermediates = false } = {}) {
      if (this.exists && !overwrite) fail('File already exists');
      if (!intermediates) fail('The containing folder does not exist');
      files.set(this.uri, '');
    }
    write(text, { append = false } = {}) {
      files.set(this.uri, (append ? (files.get(this.uri) ?? '') : '') + text);
    }
    async text() {
      if (!this.exists) fail('No such file');
      return files.get(this.uri);
    }
    delete() {
      if (!files.delete(this.uri)) fail('No such file');
    }
    info() {
      return { exists: this.exists, size: this.size };
    }
  }

  class FileSystemDirectory extends SharedObject {
    constructor(uri) {
      super();
      this.uri = uri.endsWith('/') ? uri : `${uri}/`;
    }
    validatePath() {}
    get exists() {
      return this.listAsRecords().length > 0;
    }
    create() {}
    listAsRecords() {
      return [...files.keys()].filter((path) => path.startsWith(this.uri)).map((uri) => ({ uri, isDirectory: false }));
    }
  }

  return {
    expoModules: {
      FileSystem: () => ({
        FileSystemFile,
        FileSystemDirectory,
        // expo-file-system extends these classes when it is loaded.
        FileSystemFileHandle: class extends SharedObject {},
        FileSystemUploadTask: class extends SharedObject {},
        FileSystemDownloadTask: class extends SharedObject {},
        FileSystemWatcher: class extends SharedObject {},
        documentDirectory: `${HOME}/files/`,
        cacheDirectory: `${HOME}/cache/`,
        bundleDirectory: 'asset:///',
        info: sync('info', ['URI'], (uri) => ({ exists: files.has(uri), isDirectory: false })),
        totalDiskSpace: 1e9,
        availableDiskSpace: 1e9,
      }),
    },
  };
};
