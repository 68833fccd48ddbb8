/** True or false as the device reports it; null when it gives no answer. */
export type Connectivity = boolean | null;

/** What the device tells of its connection. */
interface ConnectionDetails {
  type: string;
  strength?: number | null;
  linkSpeed?: number | null;
  cellularGeneration?: string | null;
  carrier?: string | null;
}

export interface NetworkState {
  /** Reports the present state and every change; the answer ends the reports. */
  subscribe(listener: (isConnected: Connectivity) => void): () => void;
  getConnectionDetails(): Promise<ConnectionDetails>;
}
