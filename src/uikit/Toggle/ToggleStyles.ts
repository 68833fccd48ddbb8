/*
 * Holds the style tables of an on-off switch: fixed sizes, and for each of the four states the
 * track colour, the thumb position and the thumb look. `satisfies` makes the compiler reject a
 * table that lacks a state.
 */
import { StyleSheet } from 'react-native';
import type { BinarySwitchState } from '../BinarySwitch/BinarySwitchState';
import { Colors } from '../tokens/Colors';

export const baseStyles = StyleSheet.create({
  track: { position: 'relative', width: 52, height: 32, borderRadius: 16, justifyContent: 'center' },
  thumb: { position: 'absolute', marginVertical: 2, width: 28, height: 28, borderRadius: 28 },
});

export const trackStyles = {
  checkedEnabled: { backgroundColor: Colors.bg.actionPrimary },
  checkedDisabled: { backgroundColor: Colors.bgActive.actionSecondary },
  uncheckedEnabled: { backgroundColor: Colors.bgActive.neutralSecondaryHard },
  uncheckedDisabled: { backgroundColor: Colors.bg.neutralSecondary },
} satisfies Record<BinarySwitchState, object>;

/**
 * Both positions keep a gap of 2 to the edge: 22 + 28 + 2 = 52, the width of the track. Disabling
 * doesn't move the thumb.
 */
export const thumbPositions = {
  checkedEnabled: { left: 22 },
  checkedDisabled: { left: 22 },
  uncheckedEnabled: { left: 2 },
  uncheckedDisabled: { left: 2 },
} satisfies Record<BinarySwitchState, object>;

const solid = { backgroundColor: Colors.static.content.keyLight };
/**
 * Only a border is set, which leaves the middle of a disabled thumb see-through.
 */
const hollow = { borderWidth: 2, borderColor: Colors.layer.floor1 };

export const thumbStyles = {
  checkedEnabled: solid,
  checkedDisabled: hollow,
  uncheckedEnabled: solid,
  uncheckedDisabled: hollow,
} satisfies Record<BinarySwitchState, object>;
