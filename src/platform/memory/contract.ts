/** In megabytes; 0 when unknown. */
export interface MemoryUsage {
  appUsed: number;
  systemTotal: number;
  systemFree: number;
  systemUsed: number;
}

export interface Memory {
  getMemoryUsage(): Promise<MemoryUsage>;
  /** Calls the listener whenever the device runs short of memory. */
  addLowMemoryListener(listener: (usage: MemoryUsage) => void): { remove(): void };
}
