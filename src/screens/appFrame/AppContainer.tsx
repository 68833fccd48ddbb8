import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { GestureRoot } from '@/platform/gestures';
import type { RootState } from '@/rdx/allReducers';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { useFlags } from '@/rdx/flags/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { notifyTouchStartAction } from '@/rdx/tracing/slice';
import { selectCurrentAuthState } from '@/rdx/transientSession/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorGuard } from '@/screens/generic/ErrorGuard';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { LateModule, useLateModule } from '@/screens/generic/LateModule';
import { observeTouches } from '@/screens/generic/observeTouches';
import { useTimeout } from '@/screens/generic/useTimeout';
import { MessageDialogPortalProvider } from '@/screens/modals/MessageDialogPortalProvider';
import { AppNavigation } from '@/screens/navigation/AppNavigation';
import { readSavedLoginEarly } from '@/screens/signIn/useSavedLogin';
import { AppLoadingSpinner } from './AppLoadingSpinner';
import { useAppContentOrientationUpdater } from './useAppContentOrientationUpdater';
import { useAppLife } from './useAppLife';
import { useFileLogger } from './useFileLogger';
import { usePushNotifications } from './usePushNotifications';

const useTouchTracing = () => {
  const dispatch = useDispatch();
  const { enable_touch_tracing: isEnabled } = useFlags();
  const trace = useCallback(
    () => void dispatch(notifyTouchStartAction({ timestampMillis: TarvAdjustedDate.now() })),
    [dispatch],
  );
  return isEnabled ? observeTouches(trace) : undefined;
};

const BrokenScreens = () => (
  <CenteringContainer>
    <ErrorWithRestartButton intlIdTitle={$tk.errors.Init.canNotInitApp} />
  </CenteringContainer>
);

const overlays = new LateModule(() => import('./AppOverlays'));

const Overlays = () => {
  const { module } = useLateModule(overlays);
  return module ? <module.AppOverlays /> : null;
};

const TIME_FOR_FIRST_SCREEN_IN_MS = 200;
const LONGEST_WAIT_FOR_IT_IN_MS = 1000;

/** The sign-in or the orders come first, then what may come up over them. */
const useAreOverlaysDue = () => {
  const hasFirstScreen = useSelector(selectCurrentAuthState) !== 'unset';
  const [areDue, setAreDue] = useState(false);
  useTimeout(
    useCallback(() => setAreDue(true), []),
    hasFirstScreen ? TIME_FOR_FIRST_SCREEN_IN_MS : LONGEST_WAIT_FOR_IT_IN_MS,
  );
  return areDue;
};

/** In the browser a module is loaded where one of its members is first named, so that it is enough to name one. */
const loadModuleOf = (_member: unknown) => undefined;

/** The first component of the app frame: brings the app up, then holds all screens and what may come up over them. */
export const AppContainer = () => {
  const { config, translations } = useAppServices();
  const { getState } = useStore<RootState>();
  const isAppWarm = useSelector(selectIsAppWarm);
  const areOverlaysDue = useAreOverlaysDue();
  const touchTracing = useTouchTracing();
  useFileLogger();
  usePushNotifications();
  useAppContentOrientationUpdater();
  useAppLife();
  useMount(() => {
    // Now, while the platform is asked, and not once it has answered.
    loadModuleOf(AppNavigation);
    if (!selectIsUserLoggedIn(getState())) readSavedLoginEarly();
  });
  const RemoteIntlProvider = translations.getRemoteIntlProvider();
  return (
    <RemoteIntlProvider>
      <GestureRoot style={styles.root} {...touchTracing}>
        <MessageDialogPortalProvider>
          <ErrorGuard fallback={<BrokenScreens />}>
            {isAppWarm ? <AppNavigation /> : <AppLoadingSpinner initTimeout={config.appInitTimeout} />}
          </ErrorGuard>
          <ErrorGuard>{areOverlaysDue && <Overlays />}</ErrorGuard>
        </MessageDialogPortalProvider>
      </GestureRoot>
    </RemoteIntlProvider>
  );
};

const styles = StyleSheet.create({ root: { flex: 1 } });
