import { type PropsWithChildren, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Keeps a screen clear of the device's edges. The top edge is left to the headers. */
export const useSafeAreaViewPaddings = () => {
  const { left, right, bottom } = useSafeAreaInsets();
  return useMemo(() => ({ paddingLeft: left, paddingRight: right, paddingBottom: bottom }), [left, right, bottom]);
};

/** Fills the place of a screen and keeps clear of the device's edges, whichever layout it holds. */
export const ScreenLayout = ({ children }: PropsWithChildren) => (
  <View style={[styles.layout, useSafeAreaViewPaddings()]}>{children}</View>
);

const styles = StyleSheet.create({
  layout: { flex: 1, alignSelf: 'stretch' },
});
