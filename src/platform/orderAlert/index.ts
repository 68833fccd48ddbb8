import { requireOptionalNativeModule } from 'expo';
import type { NativeOrderAlert } from './contract';

/** The app's own Android module. Builds without it have no such alert. */
interface ProviderNotificationsModule
  extends Omit<NativeOrderAlert, 'isNativeOrderAlertActive' | 'addOrderAlertStatusChangedListener'> {
  isOrderAlertActive(): boolean;
  addListener(event: 'orderAlertStatusChanged', listener: (status: { active: boolean }) => void): { remove(): void };
}

const module = requireOptionalNativeModule<ProviderNotificationsModule>('ProviderNotifications');

export const nativeOrderAlert: NativeOrderAlert = {
  canUseFullScreenIntent: () => module?.canUseFullScreenIntent() ?? false,
  canOpenFullScreenIntentSettings: () => module?.canOpenFullScreenIntentSettings() ?? false,
  openFullScreenIntentSettings: () => module?.openFullScreenIntentSettings(),
  canDrawOverlays: () => module?.canDrawOverlays() ?? false,
  canOpenOverlaySettings: () => module?.canOpenOverlaySettings() ?? false,
  openOverlaySettings: () => module?.openOverlaySettings(),
  isNativeOrderAlertActive: () => module?.isOrderAlertActive() ?? false,
  addOrderAlertStatusChangedListener: (listener) =>
    module?.addListener('orderAlertStatusChanged', listener) ?? { remove() {} },
};
