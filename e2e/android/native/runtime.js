// The globals that Hermes and React Native's C++ install (ReactInstance.cpp, TimerManager.cpp).
const noop = () => {};

const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));

/** Members that TypeScript accepts and some version of Node has, but not Hermes in React Native 0.86. */
const NOT_IN_HERMES = [
  [Intl, 'PluralRules RelativeTimeFormat ListFormat DisplayNames Locale Segmenter DurationFormat supportedValuesOf'],
  [Intl.DateTimeFormat.prototype, 'formatRange formatRangeToParts'],
  [Intl.NumberFormat.prototype, 'formatRange formatRangeToParts'],
  [Array, 'fromAsync'],
  [Array.prototype, 'toSorted'],
  [Object, 'groupBy'],
  [Map, 'groupBy'],
  [iterators, 'map filter take drop flatMap reduce toArray forEach some every find'],
  [globalThis, 'Iterator FinalizationRegistry'],
];

const installClock = ({ getAhead }) => {
  const RealDate = Date;
  const now = () => RealDate.now() + getAhead();
  globalThis.Date = class extends RealDate {
    constructor(...args) {
      if (args.length) super(...args);
      else super(now());
    }
    static now() {
      return now();
    }
  };
};

const installTimers = ({ setTimer, clearTimer, run, now }) => {
  const later = (f, ms, args, repeats = false) => setTimer(() => run(() => f(...args)), ms ?? 0, repeats, true);
  globalThis.setTimeout = (f, ms, ...args) => later(f, ms, args);
  globalThis.setInterval = (f, ms, ...args) => later(f, ms, args, true);
  globalThis.clearTimeout = clearTimer;
  globalThis.clearInterval = clearTimer;
  globalThis.requestAnimationFrame = (f) => setTimer(() => run(() => f(now())), 16, false, true);
  globalThis.cancelAnimationFrame = clearTimer;
  globalThis.nativeRuntimeScheduler = {
    unstable_scheduleCallback: (_, f) => ({ id: setTimer(() => run(() => f(false)), 0, false) }),
    unstable_cancelCallback: (task) => clearTimer(task.id),
    unstable_shouldYield: () => false,
    unstable_requestPaint: noop,
    unstable_now: now,
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  };
};

const installText = ({ node }) => {
  globalThis.TextEncoder = class TextEncoder {
    encoding = 'utf-8';
    encode(text = '') {
      return Uint8Array.from(node.Buffer.from(String(text)));
    }
  };
  globalThis.btoa = node.btoa;
  globalThis.atob = node.atob;
};

/** The app handles uncaught errors itself. Tests have to fail on them all the same. */
const watchErrors = ({ fault, isExpected }) => {
  let errorUtils;
  Object.defineProperty(globalThis, 'ErrorUtils', {
    configurable: true,
    enumerable: true,
    get: () => errorUtils,
    set(value) {
      errorUtils = value;
      for (const name of ['reportFatalError', 'reportError']) {
        const report = value[name];
        value[name] = (error, ...rest) => {
          if (!isExpected(error)) fault(`uncaught: ${error?.stack ?? error}`);
          return report(error, ...rest);
        };
      }
    },
  });
};

export const installRuntime = (tablet) => {
  const { fault, state, now } = tablet;
  for (const [owner, names] of NOT_IN_HERMES) for (const name of names.split(' ')) delete owner[name];
  installClock(tablet);
  installTimers(tablet);
  installText(tablet);
  watchErrors(tablet);

  const callable = new Map();
  tablet.call = (name, method, ...args) =>
    callable
      .get(name)()
      [method](...args);
  tablet.later = (f) => tablet.setTimer(() => tablet.run(f), 0, false);
  /** Sends a device event to the app. */
  tablet.emit = (name, body) => tablet.run(() => tablet.call('RCTDeviceEventEmitter', 'emit', name, body));

  Object.assign(globalThis, {
    global: globalThis,
    RN$Bridgeless: true,
    RN$useAlwaysAvailableJSErrorHandling: false,
    RN$isRuntimeReady: () => state.isReady,
    RN$hasHandledFatalException: () => state.hasFatal,
    RN$notifyOfFatalException: () => {
      state.hasFatal = true;
    },
    RN$inExceptionHandler: () => false,
    RN$registerExceptionListener: noop,
    // While the bundle is still loading, the native handler ends the app.
    RN$handleException(error) {
      if (state.isReady) return false;
      fault(`while loading: ${error?.stack ?? error}`);
      return true;
    },
    RN$registerCallableModule: (name, create) => callable.set(name, create),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({ bubblingEventTypes: {}, directEventTypes: {} }),
    __nativeComponentRegistry__hasComponent: () => true,
    nativePerformanceNow: now,
    nativeLoggingHook: (text, level) => tablet.log(level, text),
    HermesInternal: {
      getRuntimeProperties: () => ({ 'OSS Release Version': '250829098.0.17', Build: 'Release' }),
      getInstrumentedStats: () => ({}),
      hasPromise: () => true,
      // The rejection's id is always 0, because the tests cause only one at a time.
      enablePromiseRejectionTracker({ onUnhandled }) {
        tablet.reportRejection = (reason) => tablet.run(() => onUnhandled(0, reason));
      },
      useEngineQueue: () => true,
      concat: (...parts) => parts.join(''),
      ttiReached: noop,
    },
  });
};
