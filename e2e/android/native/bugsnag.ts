import type { Spec } from '@bugsnag/react-native/src/NativeBugsnag';
import type { Tablet } from './tablet';

const noop = () => {};

/** @bugsnag/react-native (BugsnagReactNativeImpl.java). It only works in builds with an API key, which start it natively. */
export const bugsnag = ({ crashReports, appConfig }: Tablet) => {
  const configure = () => {
    const isBuiltIn = appConfig.plugins.some(([name]) => name === './scripts/android/withBugsnag');
    if (!isBuiltIn) throw new Error('Failed to initialise the native Bugsnag client');
    return {
      apiKey: '00000000000000000000000000000000',
      autoDetectErrors: true,
      autoTrackSessions: true,
      persistUser: true,
      launchCrashThresholdMs: 5000,
      maxBreadcrumbs: 100,
      enabledBreadcrumbTypes: ['error', 'log', 'navigation', 'process', 'request', 'state', 'user', 'manual'],
      enabledErrorTypes: { anrs: true, ndkCrashes: true, unhandledExceptions: true, unhandledRejections: true },
      endpoints: { notify: 'https://notify.example', sessions: 'https://sessions.example' },
    };
  };
  const dispatch = (payload: object) => crashReports.push(payload) > 0;
  const module: Omit<Spec, 'getConstants'> = {
    configure,
    configureAsync: async () => configure(),
    dispatch,
    dispatchAsync: async (payload) => dispatch(payload),
    getPayloadInfo: () => ({ app: {}, device: {}, threads: [], breadcrumbs: [] }),
    getPayloadInfoAsync: async () => ({}),
    updateCodeBundleId: noop,
    leaveBreadcrumb: noop,
    startSession: noop,
    pauseSession: noop,
    resumeSession: noop,
    resumeSessionOnStartup: noop,
    updateContext: noop,
    addMetadata: noop,
    clearMetadata: noop,
    updateUser: noop,
    addFeatureFlag: noop,
    addFeatureFlags: noop,
    clearFeatureFlag: noop,
    clearFeatureFlags: noop,
    updateGroupingDiscriminator: noop,
  };
  return { modules: { BugsnagReactNative: module } };
};
