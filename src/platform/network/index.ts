import NetInfo from '@react-native-community/netinfo';
import type { NetworkState } from './contract';

export const networkState: NetworkState = {
  subscribe: (listener) => NetInfo.addEventListener(({ isConnected }) => listener(isConnected)),
  getConnectionType: async () => (await NetInfo.fetch()).type,
};
