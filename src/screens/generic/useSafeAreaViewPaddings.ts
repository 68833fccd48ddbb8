import { useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Keeps a screen clear of the device's edges. The top edge is left to the headers. */
export const useSafeAreaViewPaddings = () => {
  const { left, right, bottom } = useSafeAreaInsets();
  return useMemo(() => ({ paddingLeft: left, paddingRight: right, paddingBottom: bottom }), [left, right, bottom]);
};
