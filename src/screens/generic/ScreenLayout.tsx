import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaViewPaddings } from './useSafeAreaViewPaddings';

/** Fills the place of a screen and keeps clear of the device's edges, whichever layout it holds. */
export const ScreenLayout = ({ children }: PropsWithChildren) => (
  <View style={[styles.layout, useSafeAreaViewPaddings()]}>{children}</View>
);

const styles = StyleSheet.create({ layout: { flex: 1, alignSelf: 'stretch' } });
