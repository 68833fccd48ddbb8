import NetInfo from '@react-native-community/netinfo';
import type { NetworkState } from './contract';

export const networkState: NetworkState = {
  subscribe: (listener) => NetInfo.addEventListener(({ isConnected }) => listener(isConnected)),
  async getConnectionDetails() {
    const state = await NetInfo.fetch();
    if (state.type === 'wifi') {
      return { type: state.type, strength: state.details.strength, linkSpeed: state.details.linkSpeed };
    }
    if (state.type === 'cellular') {
      const { cellularGeneration, carrier } = state.details;
      return { type: state.type, cellularGeneration, carrier };
    }
    return { type: state.type };
  },
};
