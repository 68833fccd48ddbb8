import type { UpdatesModuleInterface } from 'expo-updates/build/ExpoUpdatesModule.types';
import type { Tablet } from './tablet';

type Unused = 'getExtraParamsAsync' | 'setExtraParamAsync' | 'readLogEntriesAsync' | 'clearLogEntriesAsync';

/** expo-updates. It is disabled, as in builds without a URL for updates, unless the test runs an update. */
export const updates = ({ disk, reload, updateConfig, expo: { async, refuse } }: Tablet) => {
  /** The answer has the format of UpdatesModule.kt. */
  const describeOffer = () => {
    if (!updateConfig) return refuse('ERR_UPDATES_DISABLED', 'expo-updates is not enabled.');
    const isOffered = disk.offeredUpdate === 'update';
    return {
      isAvailable: isOffered,
      isNew: isOffered,
      isRollBackToEmbedded: disk.offeredUpdate === 'rollback',
      ...(isOffered && { manifestString: JSON.stringify({ createdAt: new Date().toISOString() }) }),
    };
  };
  const fetchOffer = () => {
    disk.fetchedUpdate = disk.offeredUpdate;
    return describeOffer();
  };
  const module: Omit<UpdatesModuleInterface, Unused> = {
    isEnabled: Boolean(updateConfig),
    isEmergencyLaunch: false,
    emergencyLaunchReason: null,
    isEmbeddedLaunch: !updateConfig,
    isUsingEmbeddedAssets: true,
    runtimeVersion: '',
    checkAutomatically: 'ALWAYS',
    channel: '',
    launchDuration: 0,
    localAssets: {},
    manifest: updateConfig && {
      id: 'update',
      createdAt: '2026-01-01',
      runtimeVersion: '',
      launchAsset: { url: '' },
      assets: [],
      metadata: {},
      extra: { expoClient: updateConfig },
    },
    manifestString: undefined,
    updateId: undefined,
    commitTime: undefined,
    shouldDeferToNativeForAPIMethodAvailabilityInDevelopment: false,
    initialContext: {
      isStartupProcedureRunning: false,
      isUpdateAvailable: false,
      isUpdatePending: false,
      isChecking: false,
      isDownloading: false,
      isRestarting: false,
      sequenceNumber: 0,
      downloadProgress: 0,
      restartCount: 0,
    },
    reload: async('reload', ['Map?'], reload),
    checkForUpdateAsync: async('checkForUpdateAsync', [], describeOffer) as never,
    fetchUpdateAsync: async('fetchUpdateAsync', [], fetchOffer) as never,
  };
  return { expoModules: { ExpoUpdates: () => module } };
};
