import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBackAction } from '@/rdx/navigation/actions';

export const useNavigateBack = () => {
  const dispatch = useDispatch();
  return useCallback(() => void dispatch(navigateBackAction()), [dispatch]);
};
