import { useCallback, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { populateNextOlderPageAction } from '@/rdx/orderHistory/actions';
import {
  selectDidOlderPageOrDetailsRequestFail,
  selectIsLoadingOlderPagesOrDetails,
  selectIsNavigatingToOrderDetails,
  selectIsOldestAllowedTimeWindowReached,
} from '@/rdx/orderHistory/selectors';

/** Older orders are requested when less than this is left below, as a fraction of the list's visible height. */
const THRESHOLD = 0.3;

/**
 * Requests older orders whenever the end of the list is near, also without scrolling: a list that doesn't fill the screen
 * keeps loading. After a failure, only scrolling further down retries.
 */
export const useOlderOrders = (providerId: number, contentHeight: number) => {
  const dispatch = useDispatch();
  const isLoading = useSelector(selectIsLoadingOlderPagesOrDetails);
  const isNavigating = useSelector(selectIsNavigatingToOrderDetails);
  const isEndReached = useSelector(selectIsOldestAllowedTimeWindowReached);
  const hasFailed = useSelector(selectDidOlderPageOrDetailsRequestFail);
  const [viewHeight, setViewHeight] = useState(0);
  const offset = useRef(0);

  const requestIfNearEnd = useCallback(() => {
    const isNear = contentHeight - offset.current - viewHeight < THRESHOLD * viewHeight;
    const canRequest = viewHeight > 0 && !isLoading && !isNavigating && !isEndReached;
    if (isNear && canRequest) dispatch(populateNextOlderPageAction({ providerId }));
  }, [dispatch, providerId, contentHeight, viewHeight, isLoading, isNavigating, isEndReached]);

  useEffect(() => {
    if (!hasFailed) requestIfNearEnd();
  }, [requestIfNearEnd, hasFailed]);

  return {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setViewHeight(nativeEvent.layout.height),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset;
      const isScrollingDown = y > offset.current;
      // At its end, the list moves up when a retry hides the error message, and browsers move it back down when the retry fails.
      // Taken for scrolling, that would cause endless requests.
      if (isScrollingDown || !isLoading) offset.current = y;
      if (isScrollingDown || !hasFailed) requestIfNearEnd();
    },
  };
};
