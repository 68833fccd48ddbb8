import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { memory } from '@/platform/memory';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { lowMemoryAction, uiMountedAction } from '@/rdx/system/actions';
import { useAppCleanupTrigger } from '@/services/exitApp/useAppCleanupTrigger';
import { AppLoadingSpinner } from './AppLoadingSpinner';
import { useAppServices } from './AppServicesContext';

const useAppLife = () => {
  const dispatch = useDispatch();
  useAppCleanupTrigger();
  useMount(() => {
    dispatch(uiMountedAction(true));
    dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
    const lowMemory = memory.addLowMemoryListener((usage) => dispatch(lowMemoryAction(usage)));
    return () => {
      lowMemory.remove();
      dispatch(uiMountedAction(false));
    };
  });
};

/** The first component of the app frame: brings the app up, and shows the start-up spinner until it is warm. */
export const AppContainer = () => {
  const { config, translations } = useAppServices();
  const isAppWarm = useSelector(selectIsAppWarm);
  useAppLife();
  const RemoteIntlProvider = translations.getRemoteIntlProvider();
  return (
    <RemoteIntlProvider>
      <View style={styles.root}>{!isAppWarm && <AppLoadingSpinner initTimeout={config.appInitTimeout} />}</View>
    </RemoteIntlProvider>
  );
};

const styles = StyleSheet.create({ root: { flex: 1 } });
