// expo-updates as a build without an address for updates has it.
export const updates = (tablet) => {
  const { async, refuse } = tablet.expo;
  const refuseUpdates = () => refuse('ERR_UPDATES_DISABLED', 'expo-updates is not enabled.');
  return {
    expoModules: {
      ExpoUpdates: () => ({
        isEnabled: false,
        isEmergencyLaunch: false,
        isEmbeddedLaunch: true,
        isUsingEmbeddedAssets: true,
        runtimeVersion: '',
        checkAutomatically: 'ALWAYS',
        channel: '',
        launchDuration: 0,
        localAssets: {},
        manifest: undefined,
        updateId: undefined,
        commitTime: undefined,
        emergencyLaunchReason: undefined,
        shouldDeferToNativeForAPIMethodAvailabilityInDevelopment: false,
        manifestString: undefined,
        initialContext: {
          isUpdateAvailable: false,
          isUpdatePending: false,
          isRollback: false,
          isChecking: false,
          isDownloading: false,
          isRestarting: false,
          sequenceNumber: 0,
          downloadProgress: 0,
        },
        reload: async('reload', ['Map?'], tablet.reload),
        checkForUpdateAsync: async('checkForUpdateAsync', [], refuseUpdates),
        fetchUpdateAsync: async('fetchUpdateAsync', [], refuseUpdates),
      }),
    },
  };
};
