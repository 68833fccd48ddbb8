import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { orientation } from '@/platform/orientation';
import type { ScreenOrientation } from '@/platform/orientation/contract';
import type { RootState } from '@/rdx/allReducers';
import { HomeStackNavigation, OrderManagementNavigation } from '@/rdx/navigation/routes';
import { resetNavigationAction } from '@/rdx/navigation/slice';
import { setAppContentOrientationAction, useIsTablet } from '@/rdx/orientation/slice';
import { selectCurrentAuthState } from '@/rdx/transientSession/slice';

const orderList = resetNavigationAction({
  appRoute: HomeStackNavigation.Routes.OrderManagementStack,
  params: { screen: OrderManagementNavigation.Routes.OrderManagementOrderList },
});

/** The layout turns with the tablet. The two layouts share no screens, so signed-in staff go on at the order list. */
export const useAppContentOrientationUpdater = () => {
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
