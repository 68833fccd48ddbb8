import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';

/** Help on an order: a panel over it in landscape, a screen of its own in portrait. */
export const useHelp = (orderId?: string) => {
  const dispatch = useDispatch();
  const isLandscape = useIsAppContentOrientationLandscape();
  const [isVisible, setIsVisible] = useState(false);

  const open = useCallback(() => {
    if (isLandscape) return setIsVisible(true);
    if (orderId) dispatch(openOrderScreen('OrderManagementOrderHelp', { orderId }));
  }, [dispatch, isLandscape, orderId]);
  const close = useCallback(() => setIsVisible(false), []);

  return { isVisible, open, close };
};
