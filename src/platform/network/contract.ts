/** True or false as the device reports it; null when it gives no answer. */
export type Connectivity = boolean | null;

export interface NetworkState {
  /** Reports the present state and every change; the answer ends the reports. */
  subscribe(listener: (isConnected: Connectivity) => void): () => void;
  /** The kind of connection in use, such as "wifi", for the hourly device record. */
  getConnectionType(): Promise<string>;
}
