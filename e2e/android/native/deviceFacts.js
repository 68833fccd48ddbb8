// Information about the device: expo-application, -battery, -constants, -crypto, -device, -localization and others.
export const deviceFacts = (tablet) => {
  const { device, appConfig, node, state, isRefused } = tablet;
  const { sync, async, refuse, SharedObject } = tablet.expo;
  const [languageCode] = device.languageTag.split('-');
  const [, regionCode] = device.languageTag.match(/-([A-Z]{2})\b/);
  let isExempt = false;

  return {
    expoModules: {
      ExpoApplication: () => ({
        applicationName: appConfig.name,
        applicationId: appConfig.android.package,
        nativeApplicationVersion: appConfig.version,
        nativeBuildVersion: '100',
        androidId: 'a1b2c3d4e5f60718',
      }),
      ExponentConstants: () => ({
        sessionId: 's',
        name: undefined,
        appOwnership: undefined,
        executionEnvironment: 'bare',
        statusBarHeight: device.statusBar,
        deviceName: 'Counter',
        systemFonts: [],
        systemVersion: '14',
        manifest: JSON.stringify(appConfig),
        platform: { android: {} },
      }),
      ExpoDevice: () => ({
        isDevice: true,
        brand: 'Tarv',
        manufacturer: 'Tarv',
        modelName: 'Counter',
        modelId: undefined,
        isRootedExperimentalAsync: async('isRootedExperimentalAsync', [], () => false),
        deviceYearClass: 2019,
        totalMemory: 2e9,
        deviceType: device.width < 600 ? 1 : 2,
        supportedCpuArchitectures: ['arm64-v8a'],
        osName: 'Android',
        osVersion: '14',
        osBuildId: 'x',
        osInternalBuildId: 'x',
        osBuildFingerprint: 'x',
        platformApiLevel: device.apiLevel,
        deviceName: 'Counter',
        designName: 'counter',
        productName: 'counter',
      }),
      // Has to exist, but the tests don't call it.
      ExpoClipboard: () => ({}),
      ExpoBattery: () => ({
        isSupported: true,
        getBatteryLevelAsync: async('getBatteryLevelAsync', [], () => 0.8),
        getBatteryStateAsync: async('getBatteryStateAsync', [], () => 2),
        isLowPowerModeEnabledAsync: async('isLowPowerModeEnabledAsync', [], () => false),
        isBatteryOptimizationEnabledAsync: async('isBatteryOptimizationEnabledAsync', [], () => !isExempt),
      }),
      // Opens system dialogs. Only the one that exempts the app from battery optimisation is scripted.
      ExpoIntentLauncher: () => ({
        startActivity: async('startActivity', ['String', 'Map'], (action, { data }) => {
          const permission = action.replace('settings', 'permission');
          if (data !== `package:${appConfig.android.package}` || !appConfig.android.permissions.includes(permission)) {
            refuse('ERR_UNEXPECTED', `Android opens nothing for ${action} with ${data}`);
          }
          isExempt = !isRefused;
          return { resultCode: 0 };
        }),
      }),
      ExpoCrypto: () => ({
        getRandomValues: sync('getRandomValues', ['Bytes'], (array) => {
          array.set(node.crypto.getRandomValues(new node.Uint8Array(array.length)));
        }),
        randomUUID: sync('randomUUID', [], () => node.crypto.randomUUID()),
      }),
      ExpoCryptoAES: () => ({
        EncryptionKey: class extends SharedObject {},
        SealedData: class extends SharedObject {},
      }),
      ExpoLocalization: () => ({
        getLocales: sync('getLocales', [], () => [
          {
            languageTag: device.languageTag,
            languageCode,
            languageScriptCode: null,
            regionCode,
            languageRegionCode: regionCode,
            textDirection: 'ltr',
            decimalSeparator: '.',
            digitGroupingSeparator: ',',
            measurementSystem: 'metric',
            temperatureUnit: 'celsius',
            currencyCode: 'USD',
            currencySymbol: '$',
            languageCurrencyCode: 'USD',
            languageCurrencySymbol: '$',
          },
        ]),
        getCalendars: sync('getCalendars', [], () => [
          { calendar: 'gregory', uses24hourClock: true, firstWeekday: 1, timeZone: 'Europe/Tallinn' },
        ]),
      }),
      ExpoSplashScreen: () => {
        const hide = () => {
          state.isSplashGone = true;
        };
        return {
          preventAutoHideAsync: async('preventAutoHideAsync', [], () => true),
          internalPreventAutoHideAsync: async('internalPreventAutoHideAsync', [], () => {}),
          internalMaybeHideAsync: async('internalMaybeHideAsync', [], () => {}),
          setOptions: sync('setOptions', ['Map'], () => {}),
          hide: sync('hide', [], hide),
          hideAsync: async('hideAsync', [], hide),
        };
      },
      ExpoAsset: () => ({
        // Assets that aren't files yet are copied to the cache, where Android may delete them (AssetModule.kt).
        downloadAsync: async('downloadAsync', ['URI', 'String?', 'String'], (uri, hash, type) => {
          if (uri.startsWith('file:')) return uri;
          const copy = `${globalThis.expo.cacheDir}ExponentAsset-${hash}.${type}`;
          tablet.disk.files.set(copy, '');
          return copy;
        }),
      }),
      ExpoFontLoader: () => {
        const loaded = new Set();
        return {
          getLoadedFonts: sync('getLoadedFonts', [], () => [...loaded]),
          loadAsync: async('loadAsync', ['String', 'String'], (name) => void loaded.add(name)),
        };
      },
      ExpoFontUtils: () => ({}),
      ExpoScreenOrientation: () => ({
        lockAsync: async('lockAsync', ['Int'], (lock) => {
          if (!state.hasScreen) refuse('ERR_MISSING_ACTIVITY', 'The current activity is no longer available');
          state.isUpright = lock === 3;
        }),
      }),
    },
  };
};
