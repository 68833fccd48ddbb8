import { getFocusedRouteNameFromRoute, useNavigationState, useRoute } from '@react-navigation/native';
import type { RootState } from '@/rdx/allReducers';
import { selectIsOrderExist } from '@/rdx/order/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/** The parameters name a screen of the portrait layout and, inside, that screen's own parameters. */
const readOrderId = (params?: object) => {
  const nested = params && 'params' in params ? params.params : undefined;
  const orderId = typeof nested === 'object' && nested && 'orderId' in nested ? nested.orderId : undefined;
  return typeof orderId === 'string' ? orderId : undefined;
};

const selectExistingOrderId = (state: RootState, orderId?: string) =>
  selectIsOrderExist(state, orderId) ? orderId : undefined;

/** The order that the route names, whichever of its screens was asked for, as long as there is such an order. */
export const useSelectedOrderId = () => {
  const route = useRoute();
  // In portrait staff may have gone back to the list, of which the parameters tell nothing.
  const screen = useNavigationState(() => getFocusedRouteNameFromRoute(route));
  const isListInFront = screen === 'OrderManagementOrderList';
  return useSelectorWithArgs(selectExistingOrderId, isListInFront ? undefined : readOrderId(route.params));
};
