import { createElement, useEffect } from 'react';
import { Provider, useSelector, useStore } from 'react-redux';
import { create } from 'react-test-renderer';
import type { AppRecord } from '@/createAppStore';
import type { RootState } from '@/rdx/allReducers';
import { fetchLoginInitializationInfo } from '@/rdx/app/actions';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { selectCurrentAuthState } from '@/rdx/transientSession/slice';
import { useAppLife } from '@/screens/appFrame/useAppLife';
import { useFileLogger } from '@/screens/appFrame/useFileLogger';
import { AppServicesContext } from '@/screens/generic/AppServicesContext';
import { useAuth } from '@/screens/signIn/useAuth';

const Gate = ({ onReady }: { onReady(): void }) => {
  const authState = useAuth();
  const store = useStore<RootState>();
  useEffect(() => {
    if (authState === 'ready' && selectCurrentAuthState(store.getState()) === 'ready') onReady();
    if (authState === 'unset') store.dispatch(fetchLoginInitializationInfo.request());
  }, [authState, onReady, store]);
  return null;
};

interface FrameProps {
  isGateOpen: boolean;
  onReady(): void;
}

const Frame = ({ isGateOpen, onReady }: FrameProps) => {
  useFileLogger();
  useAppLife();
  const isWarm = useSelector(selectIsAppWarm);
  return isWarm && !isGateOpen ? createElement(Gate, { onReady }) : null;
};

/** Mounts only the components that the app needs to sign in and to load its orders. They render nothing. */
export const showScreens = ({ store, dependencies }: AppRecord) => {
  // The app waits for a frame after each navigation. Nothing is drawn here, so the next one is there at once.
  Object.assign(globalThis, { requestAnimationFrame: setTimeout });
  let isGateOpen = false;
  const draw = () =>
    createElement(
      AppServicesContext,
      { value: dependencies },
      createElement(Provider, { store, children: createElement(Frame, { isGateOpen, onReady }) }),
    );
  const move = (isOpen: boolean) => {
    isGateOpen = isOpen;
    renderer.update(draw());
  };
  const onReady = () => move(true);
  const renderer = create(draw());
  const stay = () => {};
  dependencies.navigation.setInstance({
    dispatch: stay,
    goBack: stay,
    navigate: stay,
    getCurrentRoute: () => undefined,
    reset: () => move(false),
  });
  dependencies.navigation.setIsMounted(true);
};
