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

/** In screens of the list: less than this left below asks for more. */
const THRESHOLD = 0.3;

/**
 * Asks for older orders whenever the end of the list comes near, also when it was never far: a list that doesn't fill the
 * screen goes on by itself. After a failure only staff who scroll on try again: the error's coming and going moves the
 * list too, but never further down, or it would ask without end.
 */
export const useOlderOrders = (providerId: number, contentHeight: number) => {
  const dispatch = useDispatch();
  const isLoading = useSelector(selectIsLoadingOlderPagesOrDetails);
  const isJumping = useSelector(selectIsNavigatingToOrderDetails);
  const isEndReached = useSelector(selectIsOldestAllowedTimeWindowReached);
  const hasFailed = useSelector(selectDidOlderPageOrDetailsRequestFail);
  const [viewHeight, setViewHeight] = useState(0);
  const offset = useRef(0);

  const askIfNear = useCallback(() => {
    const isNear = contentHeight - offset.current - viewHeight < THRESHOLD * viewHeight;
    const canAsk = viewHeight > 0 && !isLoading && !isJumping && !isEndReached;
    if (isNear && canAsk) dispatch(populateNextOlderPageAction({ providerId }));
  }, [dispatch, providerId, contentHeight, viewHeight, isLoading, isJumping, isEndReached]);

  useEffect(() => {
    if (!hasFailed) askIfNear();
  }, [askIfNear, hasFailed]);

  return {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setViewHeight(nativeEvent.layout.height),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset;
      const isGoingOn = y > offset.current;
      offset.current = y;
      if (isGoingOn || !hasFailed) askIfNear();
    },
  };
};
