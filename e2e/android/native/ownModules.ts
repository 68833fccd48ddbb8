import type { Tablet } from './tablet';

const TOTAL_MEMORY = 2000;

/** The app's own modules, scripts/android/ProviderNotifications.java and SystemInfo.java. */
export const ownModules = ({ state, canDrawOverlays, later, open }: Tablet) => ({
  modules: {
    ProviderNotifications: {
      canDrawOverlays: () => canDrawOverlays,
      canOpenOverlaySettings: () => true,
      openOverlaySettings: () => true,
      setAlerting(isAlerting: boolean) {
        state.isOnLockScreen = isAlerting && state.hasScreen;
        if (isAlerting && state.isInBackground && canDrawOverlays) later(open);
        return true;
      },
    },
    SystemInfo: {
      getInstaller: () => 'com.android.vending',
      getVolume: () => 0.5,
      isMemoryLow: () => state.memoryUsed > TOTAL_MEMORY / 2,
      getMemoryUsage: () => ({
        appUsed: state.memoryUsed,
        systemTotal: TOTAL_MEMORY,
        systemFree: TOTAL_MEMORY - state.memoryUsed,
        systemUsed: state.memoryUsed,
      }),
    },
  },
});
