import { useEffect, useState } from 'react';
import { Dimensions, KeyboardAvoidingView, StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { config } from './config';
import type { AppRecord } from './createAppStore';
import { refreshDeviceInfoFireAndForget } from './foundation/device/deviceInfo';
import { useMount } from './foundation/react/useMount';
import { getApp, getBuiltApp } from './getApp';
import { splashScreen } from './platform/splashScreen';
import { AppContainer } from './screens/appFrame/AppContainer';
import { AppLoadingSpinner } from './screens/appFrame/AppLoadingSpinner';
import { FontLoader } from './screens/appFrame/FontLoader';
import { AppServicesContext } from './screens/generic/AppServicesContext';
import { handleJSError } from './services/exitApp/crashHandlers';
import { UIKitProvider } from './uikit/UIKitProvider/UIKitProvider';

/**
 * Returns the store and its services once they are ready. A failure is handled like a crash, because staff may not be
 * there to help.
 */
const useCreateAppSingletonStore = () => {
  const [record, setRecord] = useState(getBuiltApp);
  useMount(() => {
    getApp().then(setRecord, (error) => handleJSError(error, true));
  });
  return record;
};

const useEntryRecords = (record?: AppRecord) =>
  useEffect(() => {
    if (!record) return;
    const { appLog, navigation } = record.dependencies;
    appLog.appEntryRender(navigation.getDebugMetadata());
    return () => void appLog.appEntryRenderCleanup(navigation.getDebugMetadata());
  }, [record]);

const loadingSpinner = (
  <AppLoadingSpinner initTimeout={config.appInitTimeout} hideConnectivityError isOutsideOfIntlContext />
);

/** Browsers report the safe area only after the first render. Waiting for it would delay the first screen. */
const firstMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/**
 * The root component. It shows a spinner until the store and its services are ready, and then the app with the providers
 * that all screens share.
 */
export const AppEntry = () => {
  const record = useCreateAppSingletonStore();
  useMount(() => {
    splashScreen.hide();
    refreshDeviceInfoFireAndForget();
  });
  useEntryRecords(record);
  if (!record) return loadingSpinner;
  return (
    <UIKitProvider colorScheme="light">
      <Provider store={record.store}>
        <AppServicesContext value={record.dependencies}>
          {/* Keeps all screens above the on-screen keyboard, because Android doesn't make the window smaller. */}
          <KeyboardAvoidingView behavior="padding" style={styles.window}>
            <SafeAreaProvider initialMetrics={firstMetrics}>
              <FontLoader fallback={loadingSpinner}>
                <AppContainer />
              </FontLoader>
            </SafeAreaProvider>
          </KeyboardAvoidingView>
        </AppServicesContext>
      </Provider>
    </UIKitProvider>
  );
};

const styles = StyleSheet.create({ window: { flex: 1 } });
