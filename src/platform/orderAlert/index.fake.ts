import type { NativeOrderAlert } from './contract';

interface FakeOrderAlert extends NativeOrderAlert {
  isActive: boolean;
  /** "fullScreenIntent" or "overlay", in order. */
  settingsOpened: string[];
  change(active: boolean): void;
}

const listeners = new Set<(status: { active: boolean }) => void>();

export const nativeOrderAlert: FakeOrderAlert = {
  isActive: false,
  settingsOpened: [],
  change(active) {
    nativeOrderAlert.isActive = active;
    for (const listener of listeners) listener({ active });
  },
  canUseFullScreenIntent: () => false,
  canOpenFullScreenIntentSettings: () => true,
  openFullScreenIntentSettings: () => void nativeOrderAlert.settingsOpened.push('fullScreenIntent'),
  canDrawOverlays: () => false,
  canOpenOverlaySettings: () => true,
  openOverlaySettings: () => void nativeOrderAlert.settingsOpened.push('overlay'),
  isNativeOrderAlertActive: () => nativeOrderAlert.isActive,
  addOrderAlertStatusChangedListener(listener) {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
};
