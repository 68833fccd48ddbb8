/** The storage that survives a restart. It holds only plain data, so that no object of an earlier run stays in memory. */
export interface Disk {
  stores: Map<string, { encryptionKey?: string; texts: Map<string, string> }>;
  secrets: Map<string, string>;
  items: Map<string, string>;
  /** Only the sizes of the log files, whose content isn't needed here. */
  files: Map<string, number>;
}

export const makeDisk = (): Disk => ({ stores: new Map(), secrets: new Map(), items: new Map(), files: new Map() });
