/** What a tablet keeps when the app ends: nothing but texts, so that nothing of the app outlives it. */
export interface Disk {
  stores: Map<string, { encryptionKey?: string; texts: Map<string, string> }>;
  secrets: Map<string, string>;
  items: Map<string, string>;
  /** The sizes of the log files. Nobody reads them here. */
  files: Map<string, number>;
}

export const makeDisk = (): Disk => ({ stores: new Map(), secrets: new Map(), items: new Map(), files: new Map() });
