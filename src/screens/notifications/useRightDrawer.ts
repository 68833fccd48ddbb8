/*
 * Wraps the two drawer actions in functions without arguments or result, so they can be passed
 * directly as press handlers.
 */
import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { closeRightDrawerAction, openRightDrawerAction } from '@/rdx/navigation/slice';

/** Opens and closes the list of notifications. */
export const useRightDrawer = () => {
  const dispatch = useDispatch();
  // Keeps the object and both functions the same between renders.
  return useMemo(
    () => ({
      open: () => void dispatch(openRightDrawerAction()),
      close: () => void dispatch(closeRightDrawerAction()),
    }),
    [dispatch],
  );
};
