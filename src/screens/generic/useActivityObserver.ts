import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { notifyUserActivityAction } from '@/rdx/session/actions';

/** Tells of every touch and click that starts in a view, even on a disabled control, and leaves it to its target. */
export const observeTouches = (onTouch: () => void) => ({
  onStartShouldSetResponderCapture: () => {
    onTouch();
    return false;
  },
});

/** For the outermost view of a window: its touches tell that somebody is there, and no alert comes over their work. */
export const useActivityObserver = () => {
  const dispatch = useDispatch();
  return useMemo(() => observeTouches(() => void dispatch(notifyUserActivityAction())), [dispatch]);
};
