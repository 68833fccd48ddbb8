/*
 * Wraps children in a flex box that centres them on both axes. The caller's style comes last in
 * the array, so it can override the centring or add padding and a background.
 */
import { memo, type PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = PropsWithChildren<{ testID?: string; style?: StyleProp<ViewStyle> }>;

/** Fills its parent, and centres its children. */
export const CenteringContainer = memo(function CenteringContainer({ testID, style, children }: Props) {
  return (
    <View testID={testID} style={[styles.container, style]}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({ container: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
