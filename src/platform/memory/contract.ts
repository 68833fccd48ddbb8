/** Memory in megabytes: what the app uses, and what the device has. 0 is what the device doesn't tell. */
export interface MemoryUsage {
  appUsed: number;
  systemTotal: number;
  systemFree: number;
  systemUsed: number;
}

export interface Memory {
  getMemoryUsage(): Promise<MemoryUsage>;
  /** Tells when the device runs short of memory; the answer ends the reports. */
  addLowMemoryListener(listener: (usage: MemoryUsage) => void): { remove(): void };
}
