import { selectIsOrderExist } from '@/rdx/order/selectors';
import { useLeaveWhen } from '@/screens/generic/useLeaveWhen';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/** Returns whether the order of a portrait screen still exists, and leaves the screen once it doesn't. */
export const useHasOrder = (orderId?: string) => {
  const hasOrder = useSelectorWithArgs(selectIsOrderExist, orderId);
  useLeaveWhen(!hasOrder);
  return hasOrder;
};
