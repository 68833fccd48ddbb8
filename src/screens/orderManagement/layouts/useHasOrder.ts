import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { selectIsOrderExist } from '@/rdx/order/selectors';
import { selectAppState } from '@/rdx/system/selectors';
import { useNavigateBack } from '@/screens/generic/useNavigateBack';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/**
 * Tells whether the order of a portrait screen is still there. When it is gone, the screen is left, as soon as it is in
 * front and the app too: earlier, the step back would take another screen or be dropped, and this one stay on empty.
 */
export const useHasOrder = (orderId?: string) => {
  const hasOrder = useSelectorWithArgs(selectIsOrderExist, orderId);
  const isInFront = useIsFocused();
  const isAppInFront = useSelector(selectAppState) === 'active';
  const navigateBack = useNavigateBack();
  const shouldLeave = !hasOrder && isInFront && isAppInFront;
  useEffect(() => {
    if (shouldLeave) navigateBack();
  }, [shouldLeave, navigateBack]);
  return hasOrder;
};
