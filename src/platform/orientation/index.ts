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

// Each lock belongs to one screen, and Android may have made another one meanwhile.
AppState.addEventListener('change', (state) => {
  if (state === 'active') lockAsync(lock).catch(() => {});
});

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
  lockPortrait: () => setLock(OrientationLock.PORTRAIT_UP),
  unlock: () => setLock(OrientationLock.DEFAULT),
};
