import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBackAction } from '@/rdx/navigation/slice';

export const useNavigateBack = () => {
  const dispatch = useDispatch();
  return useCallback(() => void dispatch(navigateBackAction()), [dispatch]);
};
