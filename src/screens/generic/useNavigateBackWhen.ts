import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { selectAppState } from '@/rdx/system/slice';
import { useNavigateBack } from './useNavigateBack';

/**
 * Navigates back from a screen that has nothing left to show. It waits until the screen is focused and the app is active:
 * before that, going back would close another screen or be ignored, and the empty screen would stay.
 */
export const useNavigateBackWhen = (isOver: boolean) => {
  const isFocused = useIsFocused();
  const isAppActive = useSelector(selectAppState) === 'active';
  const navigateBack = useNavigateBack();
  const navigation = useNavigation();
  const shouldLeave = isOver && isFocused && isAppActive;
  useEffect(() => {
    if (!shouldLeave) return;
    // The same event may just be opening another screen, which must stay open.
    const turn = setTimeout(() => navigation.isFocused() && navigateBack());
    return () => clearTimeout(turn);
  }, [shouldLeave, navigateBack, navigation]);
};
