import type { Connectivity, NetworkState } from './contract';

const listeners = new Set<(isConnected: Connectivity) => void>();

/** Tests report a change of the connection with `report`. */
export const networkState: NetworkState & { report(isConnected: Connectivity): void; listenerCount(): number } = {
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  getConnectionType: async () => 'wifi',
  report: (isConnected) => {
    for (const listener of listeners) listener(isConnected);
  },
  listenerCount: () => listeners.size,
};
