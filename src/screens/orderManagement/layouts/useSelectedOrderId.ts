import { getFocusedRouteNameFromRoute, useNavigationState, useRoute } from '@react-navigation/native';
import type { RootState } from '@/rdx/allReducers';
import { selectIsOrderExist } from '@/rdx/order/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/** The route's params have the form `{ screen, params: { orderId } }`, for the nested portrait navigator. */
const readOrderId = (params?: object) => {
  const nested = params && 'params' in params ? params.params : undefined;
  const orderId = typeof nested === 'object' && nested && 'orderId' in nested ? nested.orderId : undefined;
  return typeof orderId === 'string' ? orderId : undefined;
};

const selectExistingOrderId = (state: RootState, orderId?: string) =>
  selectIsOrderExist(state, orderId) ? orderId : undefined;

/** The id of the order that the route names, for any of the order screens. Undefined when the order doesn't exist. */
export const useSelectedOrderId = () => {
  const route = useRoute();
  // In portrait, going back to the list doesn't change the params: they still name the order.
  const screen = useNavigationState(() => getFocusedRouteNameFromRoute(route));
  const isListInFront = screen === 'OrderManagementOrderList';
  return useSelectorWithArgs(selectExistingOrderId, isListInFront ? undefined : readOrderId(route.params));
};
