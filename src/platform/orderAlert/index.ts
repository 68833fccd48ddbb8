import { NativeModules } from 'react-native';
import type { OrderAlert } from './contract';

/** The app's own module, scripts/android/ProviderNotifications.java. */
interface ProviderNotificationsModule {
  canDrawOverlays(): boolean;
  canOpenOverlaySettings(): boolean;
  openOverlaySettings(): boolean;
  setAlerting(isAlerting: boolean): boolean;
}

const module: ProviderNotificationsModule = NativeModules.ProviderNotifications;

export const orderAlert: OrderAlert = {
  // The store only allows full-screen intents for calls and alarms.
  canUseFullScreenIntent: () => false,
  canOpenFullScreenIntentSettings: () => false,
  openFullScreenIntentSettings() {},
  canDrawOverlays: () => module.canDrawOverlays(),
  canOpenOverlaySettings: () => module.canOpenOverlaySettings(),
  openOverlaySettings: () => void module.openOverlaySettings(),
  setVisible(isVisible) {
    try {
      module.setAlerting(isVisible);
    } catch {
      // The ring doesn't need the screen.
    }
  },
};
