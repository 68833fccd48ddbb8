import { requireOptionalNativeModule } from 'expo';
import { Dimensions } from 'react-native';
import type { Orientation, ScreenOrientation } from './contract';

/** The native side of expo-screen-orientation; absent from builds without it. */
interface ScreenOrientationModule {
  lockAsync(lock: number): Promise<void>;
}
const Lock = { none: 0, portraitUp: 3 };

const setLock = async (lock: number) => {
  const module = requireOptionalNativeModule<ScreenOrientationModule>('ExpoScreenOrientation');
  if (!module) throw new Error('Screen orientation is not part of this build');
  await module.lockAsync(lock);
};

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
  lockPortrait: () => setLock(Lock.portraitUp),
  unlock: () => setLock(Lock.none),
};
