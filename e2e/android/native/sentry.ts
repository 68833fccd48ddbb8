import type { Spec } from '@sentry/react-native/dist/js/NativeRNSentry';

/** @sentry/react-native (RNSentryModuleImpl.java). The real module passes everything on to Sentry's Android SDK. */
export const sentry = () => {
  const module: Partial<Spec> = {
    initNativeSdk: async () => true,
    captureEnvelope: async () => true,
    addBreadcrumb: () => {},
    enableNativeFramesTracking: () => {},
    setTag: () => {},
    setUser: () => {},
    setContext: () => {},
    fetchNativeSdkInfo: async () => null,
    fetchNativeDeviceContexts: async () => null,
    fetchModules: async () => null,
  };
  return { modules: { RNSentry: module } };
};
