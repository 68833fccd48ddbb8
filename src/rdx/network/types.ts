export interface NetworkSliceState {
  /** The last known connectivity; true until the device says otherwise. */
  isConnected: boolean;
  /** When the device went offline, in corrected milliseconds; null while it is online. */
  internetLostTimestamp: number | null;
}
