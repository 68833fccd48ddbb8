import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { closeRightDrawerAction, openRightDrawerAction } from '@/rdx/navigation/actions';

/** Opens and closes the list of notifications. */
export const useRightDrawer = () => {
  const dispatch = useDispatch();
  return useMemo(
    () => ({
      open: () => void dispatch(openRightDrawerAction()),
      close: () => void dispatch(closeRightDrawerAction()),
    }),
    [dispatch],
  );
};
