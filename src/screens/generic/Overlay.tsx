/*
 * Lays a centring view over its parent, out of the layout flow and in front of siblings with a
 * lower zIndex, so that they don't move when it comes up.
 */
import { memo, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';
import { ZIndex } from './ZIndex';

type Props = PropsWithChildren<{ backgroundColor?: string; testID?: string }>;

/** Covers the whole of its parent. */
export const Overlay = memo(function Overlay({ backgroundColor = Colors.special.scrim, testID, children }: Props) {
  // An undefined colour falls back to the scrim, whereas an explicit one replaces it.
  return (
    <View style={[styles.cover, { backgroundColor }]} testID={testID}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: ZIndex.high,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
