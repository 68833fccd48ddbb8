/** Low-level facts about the device, each under the number that the platform has for it. */
export interface DataPoints {
  /** Rejects where they can't be collected. */
  getDeviceData(): Promise<Record<string, unknown>>;
}
