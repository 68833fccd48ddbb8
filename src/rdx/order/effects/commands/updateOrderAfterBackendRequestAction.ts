import { mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { confirmCashReceivedAction, rejectCashReceivedAction } from '@/rdx/cash/actions';
import { fetchOrdersAsyncAction, setPendingOrderTransitionRequestFinished } from '../../actions';
import { selectProviderIdsForOrderIds } from '../../selectors';

const answers = [
  confirmCashReceivedAction.success,
  confirmCashReceivedAction.failure,
  rejectCashReceivedAction.success,
  rejectCashReceivedAction.failure,
];

/** Whatever became of a courier's cash, the order itself tells it best. */
export const updateOrderAfterBackendRequestAction: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(answers),
    mergeMap(({ payload: { orderId } }) => [
      fetchOrdersAsyncAction.request({ ordersPerProvider: selectProviderIdsForOrderIds(state$.value, [orderId]) }),
      setPendingOrderTransitionRequestFinished(orderId),
    ]),
  );
