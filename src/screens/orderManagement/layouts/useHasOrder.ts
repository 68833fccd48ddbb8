import { selectIsOrderExist } from '@/rdx/order/selectors';
import { useLeaveWhen } from '@/screens/generic/useLeaveWhen';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/** Tells whether the order of a portrait screen is still there. When it is gone, the screen is left. */
export const useHasOrder = (orderId?: string) => {
  const hasOrder = useSelectorWithArgs(selectIsOrderExist, orderId);
  useLeaveWhen(!hasOrder);
  return hasOrder;
};
