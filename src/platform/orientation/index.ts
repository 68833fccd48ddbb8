import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { AppState, Dimensions } from 'react-native';
import type { Orientation, ScreenOrientation } from './contract';

const get = (): ScreenOrientation => {
  const { width, height } = Dimensions.get('screen');
  return height >= width ? 'portrait' : 'landscape';
};

let lock = OrientationLock.DEFAULT;

const setLock = (wanted: OrientationLock) => {
  lock = wanted;
  return lockAsync(lock);
};

// A lock applies to one Android activity, and in the background Android may have replaced it with another.
AppState.addEventListener('change', (state) => {
  if (state === 'active') lockAsync(lock).catch(() => {});
});

export const orientation: Orientation = {
  get,
  subscribe(listener) {
    let last = get();
    // The event is also fired for other changes, such as another font size.
    const subscription = Dimensions.addEventListener('change', () => {
      if (get() === last) return;
      last = get();
      listener(last);
    });
    return () => subscription.remove();
  },
  lockPortrait: () => setLock(OrientationLock.PORTRAIT_UP),
  unlock: () => setLock(OrientationLock.DEFAULT),
};
