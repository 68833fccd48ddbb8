import { selectIsOrderExist } from '@/rdx/order/selectors';
import { useNavigateBackWhen } from '@/screens/generic/useNavigateBackWhen';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/** Returns whether the order of a portrait screen still exists, and leaves the screen once it doesn't. */
export const useHasOrder = (orderId?: string) => {
  const hasOrder = useSelectorWithArgs(selectIsOrderExist, orderId);
  useNavigateBackWhen(!hasOrder);
  return hasOrder;
};
