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
 * Loads the newest orders, unless navigation to a past order has loaded the history around it or is about to. The effect
 * reads the provider of the loaded history from the store: after navigation to another kitchen's order, the route's
 * `providerId` changes a little later. Signing out empties the history while this screen is still mounted. A request at
 * that moment would end the session a second time.
 */
const useInitialization = (providerId: number) => {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const isInitialized = useSelector(selectShouldSkipInitializationFromNewestOrder);
  const initialize = useCallback(
    () => void dispatch(initializeOrderHistoryStartingFromNewestOrdersAction({ providerId })),
    [dispatch, providerId],
  );
  useEffect(() => {
    const state = store.getState();
    if (!selectIsUserLoggedIn(state)) return;
    const isOfAnother =
      !selectIsNavigatingToOrderDetails(state) && selectCurrentOrderHistoryProviderId(state) !== providerId;
    if (!isInitialized || isOfAnother) initialize();
  }, [store, isInitialized, providerId, initialize]);
  return initialize;
};

/** The history of the route's provider. It is cleared when the screen unmounts. */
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
    /** The first orders are still loading, or another kitchen's orders are loaded and the route is about to change to it. */
    isOpening: !isOfThisProvider || (isLoading && sections.length === 0),
    hasOrders: sections.length > 0 || isLoadingPages || !isEndReached,
    initialize,
  };
};
