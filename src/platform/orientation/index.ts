import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { Dimensions } from 'react-native';
import type { Orientation, ScreenOrientation } from './contract';

const get = (): ScreenOrientation => {
  const { width, height } = Dimensions.get('screen');
  return height >= width ? 'portrait' : 'landscape';
};

export const orientation: Orientation = {
  get,
  subscribe(listener) {
    let last = get();
    // The system reports more than turns, such as another font size.
    const subscription = Dimensions.addEventListener('change', () => {
      if (get() === last) return;
      last = get();
      listener(last);
    });
    return () => subscription.remove();
  },
  lockPortrait: () => lockAsync(OrientationLock.PORTRAIT_UP),
  unlock: unlockAsync,
};
