import type { NetworkState } from './contract';

interface Connection {
  connection?: { type?: string; effectiveType?: string };
}

export const networkState: NetworkState = {
  subscribe(listener) {
    const report = () => listener(navigator.onLine);
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    report();
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
  async getConnectionDetails() {
    const { connection } = navigator as Navigator & Connection;
    return { type: connection?.type ?? connection?.effectiveType ?? 'unknown' };
  },
};
