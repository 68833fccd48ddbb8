import type { OrderAlert } from './contract';

interface FakeOrderAlert extends OrderAlert {
  /** "fullScreenIntent" or "overlay", in order. */
  settingsOpened: string[];
  isVisible: boolean;
}

export const orderAlert: FakeOrderAlert = {
  settingsOpened: [],
  isVisible: false,
  canUseFullScreenIntent: () => false,
  canOpenFullScreenIntentSettings: () => true,
  openFullScreenIntentSettings: () => void orderAlert.settingsOpened.push('fullScreenIntent'),
  canDrawOverlays: () => false,
  canOpenOverlaySettings: () => true,
  openOverlaySettings: () => void orderAlert.settingsOpened.push('overlay'),
  setVisible(isVisible) {
    orderAlert.isVisible = isVisible;
  },
};
