import { useCallback, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { GestureRoot } from '@/platform/gestures';
import { notifications } from '@/platform/notifications';
import type { DeviceNotification } from '@/platform/notifications/contract';
import { orientation } from '@/platform/orientation';
import type { ScreenOrientation } from '@/platform/orientation/contract';
import { noteTap } from '@/platform/touchables/blindTaps';
import type { RootState } from '@/rdx/allReducers';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { useFlags } from '@/rdx/flags/slice';
import { HomeStackNavigation, OrderManagementNavigation } from '@/rdx/navigation/routes';
import { resetNavigationAction } from '@/rdx/navigation/slice';
import { setAppContentOrientationAction, useIsTablet } from '@/rdx/orientation/slice';
import {
  newPushNotificationTokenAction,
  pushNotificationInteractedAction,
  pushNotificationReceivedAction,
  type ReceivedPushNotification,
} from '@/rdx/pushNotifications/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { notifyTouchStartAction } from '@/rdx/tracing/slice';
import { selectCurrentAuthState } from '@/rdx/transientSession/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorGuard } from '@/screens/generic/ErrorGuard';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { LazyModule, useLazyModule } from '@/screens/generic/LazyModule';
import { observeTouches } from '@/screens/generic/useActivityObserver';
import { useHasElapsed } from '@/screens/generic/useTimeout';
import { MessageDialogPortalProvider } from '@/screens/modals/MessageDialogPortalProvider';
import { AppNavigation } from '@/screens/navigation/AppNavigation';
import { preloadSavedLogin } from '@/screens/signIn/useSavedLogin';
import { Braze } from '@/services/pushNotifications/Braze';
import { AppLoadingSpinner } from './AppLoadingSpinner';
import { useAppLife } from './useAppLife';
import { useFileLogger } from './useFileLogger';

/** The data of a push notification may be in its trigger instead of its content. */
const toPayload = ({ identifier, content, trigger, raw }: DeviceNotification): ReceivedPushNotification => ({
  identifier,
  content: content.data === null && trigger?.payload ? { ...content, data: { ...trigger.payload } } : content,
  raw,
});

/** Passes events of the device's notifications to the store, and those of the messaging SDK to the log. */
const usePushNotifications = () => {
  const dispatch = useDispatch();
  const { appLog } = useAppServices();
  useEffect(() => {
    const subscriptions = [
      notifications.subscribeToTokens((token) => dispatch(newPushNotificationTokenAction({ token }))),
      notifications.subscribeToArrivals((notification) =>
        dispatch(pushNotificationReceivedAction(toPayload(notification))),
      ),
      Braze.subscribeToPushes((event) => appLog.brazeNotificationEvent(event)),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [dispatch, appLog]);

  // A tap may start the app, but the screen that it opens only exists after the sign-in. The device keeps the tap until then.
  const canFollow = useSelector(selectCurrentAuthState) === 'ready';
  useEffect(() => {
    if (!canFollow) return;
    return notifications.subscribeToTaps((notification) =>
      dispatch(pushNotificationInteractedAction(toPayload(notification))),
    );
  }, [dispatch, canFollow]);
};

const orderList = resetNavigationAction({
  appRoute: HomeStackNavigation.Routes.OrderManagementStack,
  params: { screen: OrderManagementNavigation.Routes.OrderManagementOrderList },
});

/** Changes the layout when the tablet is rotated. The layouts share no screens, so signed-in staff return to the order list. */
const useAppContentOrientationUpdater = () => {
  const { dispatch, getState } = useStore<RootState>();
  const isTablet = useIsTablet();
  useEffect(() => {
    if (!isTablet) return;
    return orientation.subscribe((turnedTo: ScreenOrientation) => {
      dispatch(setAppContentOrientationAction({ orientation: turnedTo }));
      if (selectCurrentAuthState(getState()) === 'ready') dispatch(orderList);
    });
  }, [dispatch, getState, isTablet]);
};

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

const overlays = new LazyModule(() => import('./AppOverlays'));

const Overlays = () => {
  const { module } = useLazyModule(overlays);
  return module ? <module.AppOverlays /> : null;
};

const OVERLAY_DELAY_IN_MS = 200;
const MAX_OVERLAY_DELAY_IN_MS = 1000;

/** Loads the overlays after the sign-in or the orders, so that they don't delay the first screen. */
const useAreOverlaysDue = () => {
  const hasFirstScreen = useSelector(selectCurrentAuthState) !== 'unset';
  return useHasElapsed(hasFirstScreen ? OVERLAY_DELAY_IN_MS : MAX_OVERLAY_DELAY_IN_MS);
};

/** In the browser, a module is evaluated when one of its members is first used. Passing a member here is such a use. */
const loadModuleOf = (_member: unknown) => undefined;

/** The root of the app frame: starts the app, then renders all screens and the overlays above them. */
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
    // Uses the time in which the app waits for the platform's first response.
    loadModuleOf(AppNavigation);
    if (!selectIsUserLoggedIn(getState())) preloadSavedLogin();
  });
  const RemoteIntlProvider = translations.getRemoteIntlProvider();
  return (
    <RemoteIntlProvider>
      <GestureRoot style={styles.root} onTouchStart={noteTap} {...touchTracing}>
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

const styles = StyleSheet.create({
  root: { flex: 1 },
});
