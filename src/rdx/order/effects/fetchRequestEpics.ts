import type { StateObservable } from 'redux-observable';
import { concatMap, distinctUntilChanged, filter, map, merge } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { isAdjustedLocalTimeAtOrAfterDeadline } from '@/foundation/time/comparisons';
import { generateGetOrdersRequestFromPollingResponse } from '@/orderEngine/generateGetOrdersRequestFromPollingResponse';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { internetRestored } from '@/rdx/network/actions';
import { selectIsProviderInfoAvailable } from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { announcePollingResponse, fetchOrdersAsyncAction, playSoundAction } from '../actions';
import { selectActiveOrderIdsPerProvider, selectOrdersMap, selectOwedOrdersPerProvider } from '../selectors';
import { groupByProvider } from '../selectors/groupByProvider';
import { isTakeawayScheduledOrder, type OrderInfo } from '../types';

/** Fetches what an answer changed. An answer without changes still reminds of what earlier fetches did not bring. */
export const checkUpdatedOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(({ payload }) => payload.hasChangedOrders || selectOwedOrdersPerProvider(state$.value).length > 0),
    map(({ payload }) =>
      fetchOrdersAsyncAction.request({
        ordersPerProvider: generateGetOrdersRequestFromPollingResponse(payload),
        currentPollingOrdersMap: payload.current.map,
        fromPollingResponse: payload,
      }),
    ),
  );

/** The providers' settings decide how their orders go on. Orders that came before these settings are fetched anew. */
const getFirstProviderInfos = (state$: StateObservable<RootState>) =>
  state$.pipe(
    map(selectIsProviderInfoAvailable),
    distinctUntilChanged(),
    filter((isKnown) => isKnown && state$.value.order.isPolling),
  );

export const updateOrderAfterConnectivityRestoredEpic: AppEpic = (action$, state$) =>
  merge(action$.pipe(actionFilter(internetRestored)), getFirstProviderInfos(state$)).pipe(
    filter(() => selectIsUserLoggedIn(state$.value)),
    map(() =>
      fetchOrdersAsyncAction.request({
        ordersPerProvider: selectActiveOrderIdsPerProvider(state$.value),
        shouldIgnoreNewStateCheckOnSuccess: true,
      }),
    ),
  );

const isDue = (order: OrderInfo) => {
  const { average_cooking_time: adjustmentSeconds, scheduled_order } = order;
  const deadline = scheduled_order?.pick_up_timestamp;
  const isWaiting = order.state === 'accepted' && !order.is_scheduled_order_preparation_confirmed;
  if (!isTakeawayScheduledOrder(order) || !isWaiting || !adjustmentSeconds || !deadline) return false;
  return isAdjustedLocalTimeAtOrAfterDeadline({ deadline, adjustmentSeconds });
};

/** The platform does not tell when to begin with a scheduled takeaway order, so the app watches the time. */
export const triggerMockOrderStateChangesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(() => Object.values(selectOrdersMap(state$.value)).filter(isDue)),
    filter((dueOrders) => dueOrders.length > 0),
    concatMap((dueOrders) => [
      fetchOrdersAsyncAction.request({
        ordersPerProvider: groupByProvider(dueOrders).sort((one, other) => one.provider_id - other.provider_id),
        isForMockTransition: true,
      }),
      playSoundAction({ sound: 'startPrepBeep' }),
    ]),
  );
