import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { notifyUserActivityAction } from '@/rdx/session/actions';

/** Reports every touch and click that starts in a view, even on disabled controls, without taking it from its target. */
export const observeTouches = (onTouch: () => void) => ({
  onStartShouldSetResponderCapture: () => {
    onTouch();
    return false;
  },
});

/** For the outermost view of a window: reports touches as user activity, so that no alert interrupts staff at work. */
export const useActivityObserver = () => {
  const dispatch = useDispatch();
  return useMemo(() => observeTouches(() => void dispatch(notifyUserActivityAction())), [dispatch]);
};
