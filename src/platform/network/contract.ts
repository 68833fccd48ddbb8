/** Null when unknown. */
export type Connectivity = boolean | null;

interface ConnectionDetails {
  type: string;
  strength?: number | null;
  linkSpeed?: number | null;
  cellularGeneration?: string | null;
  carrier?: string | null;
}

export interface NetworkState {
  /** Calls the listener with the current state and after every change. Returns the function to unsubscribe. */
  subscribe(listener: (isConnected: Connectivity) => void): () => void;
  getConnectionDetails(): Promise<ConnectionDetails>;
}
