import type { NativeOrderAlert } from './contract';

// A web page can't be shown over other programs.
export const nativeOrderAlert: NativeOrderAlert = {
  canUseFullScreenIntent: () => false,
  canOpenFullScreenIntentSettings: () => false,
  openFullScreenIntentSettings() {},
  canDrawOverlays: () => false,
  canOpenOverlaySettings: () => false,
  openOverlaySettings() {},
  isNativeOrderAlertActive: () => false,
  addOrderAlertStatusChangedListener: () => ({ remove() {} }),
};
