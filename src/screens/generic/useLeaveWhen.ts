import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { selectAppState } from '@/rdx/system/slice';
import { useNavigateBack } from './useNavigateBack';

/**
 * Leaves a screen that has nothing more to show, as soon as it is in front and the app too: earlier, the step back would
 * take another screen or be dropped, and this one stay on empty.
 */
export const useLeaveWhen = (isOver: boolean) => {
  const isInFront = useIsFocused();
  const isAppInFront = useSelector(selectAppState) === 'active';
  const navigateBack = useNavigateBack();
  const shouldLeave = isOver && isInFront && isAppInFront;
  useEffect(() => {
    if (shouldLeave) navigateBack();
  }, [shouldLeave, navigateBack]);
};
