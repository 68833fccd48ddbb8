/** Low-level facts of the device, by their numbers. */
export interface DataPoints {
  /** Fails where nothing collects them. */
  getDeviceData(): Promise<Record<string, unknown>>;
}
