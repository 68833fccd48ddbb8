import { type PropsWithChildren, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The safe area insets of a screen as paddings, without the top one: that is left to the headers. */
export const useSafeAreaViewPaddings = () => {
  const { left, right, bottom } = useSafeAreaInsets();
  return useMemo(() => ({ paddingLeft: left, paddingRight: right, paddingBottom: bottom }), [left, right, bottom]);
};

/** The outer view of a landscape or portrait layout. Adds the safe area insets. */
export const ScreenLayout = ({ children }: PropsWithChildren) => (
  <View style={[styles.layout, useSafeAreaViewPaddings()]}>{children}</View>
);

const styles = StyleSheet.create({
  layout: { flex: 1, alignSelf: 'stretch' },
});
