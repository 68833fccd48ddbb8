import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import type { RootState } from '@/rdx/allReducers';
import {
  cleanupOrderHistoryAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
} from '@/rdx/orderHistory/actions';
import {
  selectCurrentOrderHistoryProviderId,
  selectDidAnyPageOrDetailsRequestFail,
  selectIsLoadingAnyPages,
  selectIsLoadingAnyPagesOrDetails,
  selectIsNavigatingToOrderDetails,
  selectIsOldestAllowedTimeWindowReached,
  selectOrderHistoryDaySections,
  selectShouldSkipInitializationFromNewestOrder,
} from '@/rdx/orderHistory/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { OrderHistoryParamList } from './OrderHistoryParamList';

/**
 * Begins with the newest orders, unless a jump to a past order has loaded the history around it or is about to. Whose
 * history is loaded is looked up at that moment: after a jump to another kitchen's order, the route follows a little later.
 * A sign-out empties the history before it takes the screen away; to ask then would end the session once more.
 */
const useInitialization = (providerId: number) => {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const isBegun = useSelector(selectShouldSkipInitializationFromNewestOrder);
  const initialize = useCallback(
    () => void dispatch(initializeOrderHistoryStartingFromNewestOrdersAction({ providerId })),
    [dispatch, providerId],
  );
  useEffect(() => {
    const state = store.getState();
    if (!selectIsUserLoggedIn(state)) return;
    const isOfAnother =
      !selectIsNavigatingToOrderDetails(state) && selectCurrentOrderHistoryProviderId(state) !== providerId;
    if (!isBegun || isOfAnother) initialize();
  }, [store, isBegun, providerId, initialize]);
  return initialize;
};

/** The history of the route's provider, as long as the screen is there. */
export const useOrderHistory = () => {
  const dispatch = useDispatch();
  const { providerId } = useRoute<RouteProp<OrderHistoryParamList, 'OrderHistoryOrderList'>>().params;
  const initialize = useInitialization(providerId);
  useMount(() => () => void dispatch(cleanupOrderHistoryAction()));

  const isOfThisProvider = useSelector(selectCurrentOrderHistoryProviderId) === providerId;
  const sections = useSelector(selectOrderHistoryDaySections);
  const hasFailed = useSelector(selectDidAnyPageOrDetailsRequestFail);
  const isLoading = useSelector(selectIsLoadingAnyPagesOrDetails);
  const isLoadingPages = useSelector(selectIsLoadingAnyPages);
  const isEndReached = useSelector(selectIsOldestAllowedTimeWindowReached);
  return {
    sections,
    hasFailed,
    /** The first orders are still to come; or those of another kitchen are there, and the route is about to follow. */
    isOpening: !isOfThisProvider || (isLoading && sections.length === 0),
    hasOrders: sections.length > 0 || isLoadingPages || !isEndReached,
    initialize,
  };
};
