import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { observeTouches } from './observeTouches';

/** For the outermost view of a window: its touches tell that somebody is there, and no alert comes over their work. */
export const useActivityObserver = () => {
  const dispatch = useDispatch();
  return useMemo(() => observeTouches(() => void dispatch(notifyUserActivityAction())), [dispatch]);
};
