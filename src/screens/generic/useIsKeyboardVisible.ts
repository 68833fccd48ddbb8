import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useMount } from '@/foundation/react/useMount';

/** Whether the on-screen keyboard is visible. It misses a keyboard that was open before the component mounted. */
export const useIsKeyboardVisible = () => {
  const [isVisible, setIsVisible] = useState(false);
  useMount(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setIsVisible(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setIsVisible(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  });
  return isVisible;
};
