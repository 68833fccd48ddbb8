import { events } from './reactNative.js';
import type { Tablet } from './tablet';

// @react-native-community/netinfo: a tablet on the restaurant's Wi-Fi.
const WIFI = {
  type: 'wifi',
  isConnected: true,
  isInternetReachable: true,
  isWifiEnabled: true,
  details: { isConnectionExpensive: false, ssid: null, strength: 90, ipAddress: '10.0.0.2', subnet: '255.255.255.0' },
};
const NOTHING = { type: 'none', isConnected: false, isInternetReachable: false, isWifiEnabled: true, details: null };

export const netInfo = (tablet: Tablet) => {
  let state: typeof WIFI | typeof NOTHING = WIFI;
  tablet.connect = (isConnected) => {
    state = isConnected ? WIFI : NOTHING;
    tablet.emit('netInfo.networkStatusDidChange', state);
  };
  return { modules: { RNCNetInfo: { getCurrentState: async () => state, configure: () => {}, ...events } } };
};
