import { events } from './reactNative.js';

// @react-native-community/netinfo: a tablet on the restaurant's Wi-Fi.
const WIFI = {
  type: 'wifi',
  isConnected: true,
  isInternetReachable: true,
  isWifiEnabled: true,
  details: { isConnectionExpensive: false, ssid: null, strength: 90, ipAddress: '10.0.0.2', subnet: '255.255.255.0' },
};

export const netInfo = () => ({
  modules: { RNCNetInfo: { getCurrentState: async () => WIFI, configure: () => {}, ...events } },
});
