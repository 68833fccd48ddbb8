import type { Connectivity, NetworkState } from './contract';

const listeners = new Set<(isConnected: Connectivity) => void>();

/** Tests report a change of the connection with `report`. */
export const networkState: NetworkState & { report(isConnected: Connectivity): void; listenerCount(): number } = {
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  getConnectionDetails: async () => ({ type: 'wifi', strength: 80, linkSpeed: 300 }),
  report: (isConnected) => {
    for (const listener of listeners) listener(isConnected);
  },
  listenerCount: () => listeners.size,
};
