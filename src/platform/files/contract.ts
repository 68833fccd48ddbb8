export interface StoredFile {
  path: string;
  /** In bytes. */
  size: number;
}

/** Small text files that belong to the app. */
export interface Files {
  /** The folder of the app's own files, with a slash at the end. */
  documentDirectory: string;
  /** Adds text at the end of a file, which is made with its folder when it does not exist. */
  append(path: string, text: string): Promise<void>;
  read(path: string): Promise<string>;
  delete(path: string): Promise<void>;
  /** The files of a folder in the order of their names; none when there is no such folder. */
  list(directory: string): Promise<StoredFile[]>;
}
