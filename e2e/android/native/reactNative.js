// React Native's own modules, as far as the tests need them.
const noop = () => {};
export const events = { addListener: noop, removeListeners: noop };

export const reactNative = (tablet) => {
  const { device, state, later, run, setTimer, clearTimer, fault, now, dom } = tablet;
  const points = { width: device.width, height: device.height, scale: device.scale, fontScale: 1 };
  const pixels = { ...points, width: device.width * device.scale, height: device.height * device.scale };
  const saysNo = (answer) => later(() => answer(false));
  const marks = new Map();
  const getAppState = () => ({ app_state: state.isInBackground && !state.hasReloaded ? 'background' : 'active' });
  /** Moves the app to the background or the foreground. */
  tablet.move = (isInBackground) => {
    state.isInBackground = isInBackground;
    state.hasReloaded = false;
    tablet.wake();
    tablet.emit('appStateDidChange', getAppState());
  };

  return {
    modules: {
      PlatformConstants: {
        forceTouchAvailable: undefined,
        getConstants: () => ({
          isTesting: false,
          isDisableAnimations: false,
          reactNativeVersion: { major: 0, minor: 86, patch: 3, prerelease: null },
          Version: device.apiLevel,
          Release: '14',
          Serial: 'unknown',
          Fingerprint: 'x',
          Model: 'Counter',
          Brand: 'Tarv',
          Manufacturer: 'Tarv',
          uiMode: 'normal',
        }),
      },
      DeviceInfo: {
        getConstants: () => ({
          Dimensions: {
            window: points,
            screen: points,
            windowPhysicalPixels: pixels,
            screenPhysicalPixels: pixels,
          },
          isEdgeToEdge: true,
        }),
      },
      SourceCode: { getConstants: () => ({ scriptURL: 'assets://index.android.bundle' }) },
      AppState: {
        getConstants: () => ({ initialAppState: getAppState().app_state }),
        getCurrentAppState: (answer) => later(() => answer(getAppState())),
        ...events,
      },
      Appearance: { getColorScheme: () => 'light', setColorScheme: noop, ...events },
      ExceptionsManager: {
        reportException({ isFatal, message }) {
          if (isFatal) state.hasFatal = true;
          fault(`reported: ${message}`);
        },
      },
      StatusBarManager: {
        getConstants: () => ({ HEIGHT: device.statusBar, DEFAULT_BACKGROUND_COLOR: 0 }),
        setColor: noop,
        setTranslucent: noop,
        setStyle: noop,
        setHidden: noop,
      },
      I18nManager: {
        getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' }),
      },
      AccessibilityInfo: {
        isReduceMotionEnabled: saysNo,
        isTouchExplorationEnabled: saysNo,
        announceForAccessibility: noop,
      },
      DeviceEventManager: {
        invokeDefaultBackPressHandler: () => tablet.move(true),
      },
      DialogManagerAndroid: {
        getConstants: () => ({
          buttonClicked: 'buttonClicked',
          dismissed: 'dismissed',
          buttonPositive: -1,
          buttonNegative: -2,
          buttonNeutral: -3,
        }),
        // Dialogs that are requested while the app is in the background never show (DialogModule.kt).
        showAlert({ message }) {
          if (state.hasScreen && !state.isInBackground) tablet.alerts.push(message);
        },
      },
      ImageLoader: { getSize: async () => [1, 1] },
      SoundManager: { playTouchSound: noop },
      IntentAndroid: {
        getInitialURL: async () => null,
        async openURL() {
          tablet.move(true);
        },
        async openSettings() {
          tablet.move(true);
          return true;
        },
      },
      NativeMicrotasksCxx: { queueMicrotask: (f) => void Promise.resolve().then(() => run(f)) },
      NativeIdleCallbacksCxx: {
        requestIdleCallback: (f) => ({
          id: setTimer(() => run(() => f({ didTimeout: false, timeRemaining: () => 40 })), 1, false),
        }),
        cancelIdleCallback: ({ id }) => clearTimer(id),
      },
      // An empty object, so that each flag has its default value from JavaScript.
      NativeReactNativeFeatureFlagsCxx: new Proxy({}, { has: () => true }),
      NativeDOMCxx: dom,
      NativePerformanceCxx: {
        now,
        timeOrigin: () => 0,
        reportMark: (name, time) => void marks.set(name, time),
        reportMeasure: noop,
        getMarkTime: (name) => marks.get(name),
        clearMarks: noop,
        clearMeasures: noop,
        getSimpleMemoryInfo: () => ({ hermes_heapSize: 90_000_000, hermes_allocatedBytes: 60_000_000 }),
      },
    },
  };
};
