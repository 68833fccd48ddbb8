import type { Spec } from '@sentry/react-native/dist/js/NativeRNSentry';

/** @sentry/react-native (RNSentryModuleImpl.java). What it is given goes to its own SDK, which sends it when it can. */
export const sentry = () => {
  const module: Partial<Spec> = {
    initNativeSdk: async () => true,
    captureEnvelope: async () => true,
    addBreadcrumb: () => {},
    enableNativeFramesTracking: () => {},
    setTag: () => {},
    setContext: () => {},
    fetchNativeSdkInfo: async () => null,
    fetchNativeDeviceContexts: async () => null,
    fetchModules: async () => null,
  };
  return { modules: { RNSentry: module } };
};
