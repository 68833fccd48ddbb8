import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';
import { config } from '@/config';
import { refreshDeviceInfoFireAndForget } from '@/foundation/device/deviceInfo';
import { useMount } from '@/foundation/react/useMount';
import { splashScreen } from '@/platform/splashScreen';
import { AppContainer } from '@/screens/appFrame/AppContainer';
import { AppLoadingSpinner } from '@/screens/appFrame/AppLoadingSpinner';
import { FontLoader } from '@/screens/appFrame/FontLoader';
import { AppServicesContext } from '@/screens/generic/AppServicesContext';
import { stopAllAudio } from '@/services/sounds/sounds';
import { UIKitProvider } from '@/uikit/UIKitProvider/UIKitProvider';
import type { AppRecord } from './createAppStore';
import { useCreateAppSingletonStore } from './useCreateAppSingletonStore';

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

/** The root component: a spinner until the store and its services are ready, then everything that all screens share. */
export const AppEntry = () => {
  const record = useCreateAppSingletonStore();
  useMount(() => {
    splashScreen.hide();
    refreshDeviceInfoFireAndForget();
    return () => void stopAllAudio();
  });
  useEntryRecords(record);
  if (!record) return loadingSpinner;
  return (
    <UIKitProvider colorScheme="light">
      <Provider store={record.store}>
        <PersistGate persistor={record.persistor}>
          <AppServicesContext value={record.dependencies}>
            <SafeAreaProvider>
              <FontLoader fallback={loadingSpinner}>
                <AppContainer />
              </FontLoader>
            </SafeAreaProvider>
          </AppServicesContext>
        </PersistGate>
      </Provider>
    </UIKitProvider>
  );
};
