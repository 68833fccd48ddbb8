import type { NetworkState } from './contract';

interface ConnectionDetails {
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
  async getConnectionType() {
    const { connection } = navigator as Navigator & ConnectionDetails;
    return connection?.type ?? connection?.effectiveType ?? 'unknown';
  },
};
