import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateAction } from '@/rdx/navigation/actions';
import { HomeStackNavigation, OrderManagementNavigation } from '@/rdx/navigation/routes';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';

/** Help on an order: a panel over it in landscape, a screen of its own in portrait. */
export const useHelp = (orderId?: string) => {
  const dispatch = useDispatch();
  const isLandscape = useIsAppContentOrientationLandscape();
  const [isVisible, setIsVisible] = useState(false);

  const open = useCallback(() => {
    if (isLandscape) return setIsVisible(true);
    if (!orderId) return;
    const screen = OrderManagementNavigation.Routes.OrderManagementOrderHelp;
    const appRoute = HomeStackNavigation.Routes.OrderManagementStack;
    dispatch(navigateAction({ appRoute, params: { screen, params: { orderId } } }));
  }, [dispatch, isLandscape, orderId]);
  const close = useCallback(() => setIsVisible(false), []);

  return { isVisible, open, close };
};
