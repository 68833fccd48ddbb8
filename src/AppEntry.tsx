import { useEffect, useState } from 'react';
import { Dimensions } from 'react-native';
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

/** The store and its services, once they are ready to be used. A failure counts as a crash: nobody may be there to help. */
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

/** A browser tells only afterwards what its edges hide. To wait for that would be to draw everything a moment later. */
const firstMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** The root component: a spinner until the store and its services are ready, then everything that all screens share. */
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
          <SafeAreaProvider initialMetrics={firstMetrics}>
            <FontLoader fallback={loadingSpinner}>
              <AppContainer />
            </FontLoader>
          </SafeAreaProvider>
        </AppServicesContext>
      </Provider>
    </UIKitProvider>
  );
};
