import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { concatMap, filter } from 'rxjs';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { fetchOrdersAsyncAction, removeOrdersFromPendingActionsAction, sortOrdersAction } from '../actions';
import { selectOrderIdsByOrderIdsApi, selectPendingActions } from '../selectors';

const { success, failure } = fetchOrdersAsyncAction;
type Success = ReturnType<typeof success>['payload'];
type Failure = ReturnType<typeof failure>['payload'];

const clearMarks = (orderIds: string[]): Action[] =>
  orderIds.length > 0 ? [removeOrdersFromPendingActionsAction(orderIds), sortOrdersAction({})] : [];

const afterSuccess = ({ ordersMap, notHidePendingIndicator }: Success) => {
  const orderIds = Object.keys(ordersMap);
  return notHidePendingIndicator && orderIds.length > 0 ? [sortOrdersAction({})] : clearMarks(orderIds);
};

const afterFailure = ({ ordersPerProvider }: Failure, state: RootState) => {
  const pendingActions = selectPendingActions(state);
  const askedIds = ordersPerProvider.flatMap(({ order_ids }) => order_ids);
  return clearMarks(selectOrderIdsByOrderIdsApi(state, askedIds).filter((orderId) => pendingActions[orderId]));
};

/** With its new record in the store, an order no longer waits for the command that changed it. */
export const checkOrdersWithCompletePendingActionsEpic: AppEpic = (action$, state$, { featureFlags }) =>
  action$.pipe(
    filter(isAnyOf(success, failure)),
    filter(() => Object.keys(selectPendingActions(state$.value)).length > 0),
    concatMap((outcome) => {
      if (success.match(outcome)) return afterSuccess(outcome.payload);
      return featureFlags.getFlags().enable_pending_actions_cleanup ? afterFailure(outcome.payload, state$.value) : [];
    }),
  );
