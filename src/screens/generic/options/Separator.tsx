/*
 * Draws a line of height 1 across its parent, even if that parent centres its children. The
 * caller's style comes last and so can override the line's own.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';

/** A hairline between the rows of a list. */
export const Separator = memo(function Separator({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.line, style]} />;
});

const styles = StyleSheet.create({
  line: { height: 1, alignSelf: 'stretch', backgroundColor: Colors.bg.neutralSecondary },
});
