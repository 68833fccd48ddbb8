/*
 * Draws a radio button as a ring with a dot inside. One state value, derived from the props, picks
 * both the ring's frame and the dot's look, so the two change together. Nothing is stored here:
 * the selection comes in with the props.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type BinarySwitchState,
  frameStyles,
  getBinarySwitchState,
  LineSizedSwitch,
  type LineSizedSwitchProps,
} from '@/uikit/BinarySwitch/BinarySwitch';
import { Colors } from '../tokens/Colors';

/** One option of a group. The caller has to make sure that only one is selected. */
export const RadioButton = memo(function RadioButton(props: LineSizedSwitchProps) {
  const state = getBinarySwitchState(props);
  return (
    <LineSizedSwitch role="radio" {...props}>
      <View style={[styles.ring, frameStyles[state]]}>
        <View style={[styles.dot, dotStyles[state]]} />
      </View>
    </LineSizedSwitch>
  );
});

/**
 * Placed after `styles.dot` in the style array, so the zero size wins over its 8 by 8 and the dot
 * disappears while its view stays mounted.
 */
const noDot = { width: 0, height: 0 };

const dotStyles = {
  checkedEnabled: { backgroundColor: Colors.static.content.keyLight },
  checkedDisabled: { backgroundColor: Colors.content.tertiary },
  uncheckedEnabled: noDot,
  uncheckedDisabled: noDot,
} satisfies Record<BinarySwitchState, object>;

/**
 * The border lies inside the 22, which leaves 18 for the dot's 8 and so 5 on each side.
 */
const styles = StyleSheet.create({
  ring: { width: 22, height: 22, borderRadius: 22, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 8, height: 8, borderRadius: 8 },
});
