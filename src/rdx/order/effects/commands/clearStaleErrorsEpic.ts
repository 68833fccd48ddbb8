import { mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse, setOrderStateTransitionWithError } from '@/rdx/order/actions';
import { selectOrderById } from '@/rdx/order/selectors';
import { type AnnouncePollingResponse, guardIsDineInOrder } from '@/rdx/order/types';

/** An error ends when the order's state changes. If the error has no state, the order's previous polled state is used. */
const isStale = (orderId: string, { current, previous }: AnnouncePollingResponse, state: RootState) => {
  const error = state.order.orderStateTransitionErrors[orderId];
  const order = selectOrderById(state, orderId);
  const polled = order && current.map[order.order_id];
  if (!error || !polled) return true;
  const polledBefore = error.forPollingOrderState ?? previous.map[order.order_id]?.provider_state;
  if (polledBefore && polledBefore !== polled.provider_state) return true;
  return guardIsDineInOrder(order) && order.state !== error.forOrderState;
};

/** Also closes the dialogs of errors that were already removed. */
export const clearStaleErrorsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(({ payload: response }) => {
      const { value: state } = state$;
      const { orderStateTransitionErrors, showOrderStateTransitionErrorModal } = state.order;
      return Object.keys({ ...orderStateTransitionErrors, ...showOrderStateTransitionErrorModal })
        .filter((orderId) => isStale(orderId, response, state))
        .map((orderId) => setOrderStateTransitionWithError({ orderId, isErrorVisible: false }));
    }),
  );
