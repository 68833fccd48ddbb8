import type { OrderAlert } from './contract';

/** A browser can't show a page over other windows, and has no settings for it. */
export const orderAlert: OrderAlert = {
  canUseFullScreenIntent: () => false,
  canOpenFullScreenIntentSettings: () => false,
  openFullScreenIntentSettings() {},
  canDrawOverlays: () => false,
  canOpenOverlaySettings: () => false,
  openOverlaySettings() {},
  setVisible() {},
};
