/*
 * Draws an on-off switch as a thumb on a track, inside an area that handles the presses and the
 * accessibility. The props give one of four states, checked or not and enabled or not, and that
 * state selects the entry in each style table. No value is stored here, so the switch moves when
 * the caller passes a new one.
 */
import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import {
  BinarySwitchArea,
  type BinarySwitchProps,
  type BinarySwitchState,
  getBinarySwitchState,
} from '@/uikit/BinarySwitch/BinarySwitch';
import { Colors } from '@/uikit/tokens/Colors';

/**
 * The thumb of 28 with a margin of 2 above and below fills the height of 32.
 */
const baseStyles = StyleSheet.create({
  track: { position: 'relative', width: 52, height: 32, borderRadius: 16, justifyContent: 'center' },
  thumb: { position: 'absolute', marginVertical: 2, width: 28, height: 28, borderRadius: 28 },
});

const trackStyles = {
  checkedEnabled: { backgroundColor: Colors.bg.actionPrimary },
  checkedDisabled: { backgroundColor: Colors.bgActive.actionSecondary },
  uncheckedEnabled: { backgroundColor: Colors.bgActive.neutralSecondaryHard },
  uncheckedDisabled: { backgroundColor: Colors.bg.neutralSecondary },
} satisfies Record<BinarySwitchState, object>;

/**
 * The checked position leaves the same gap of 2 on the right: 52 - 28 - 2 = 22.
 */
const thumbPositions = {
  checkedEnabled: { left: 22 },
  checkedDisabled: { left: 22 },
  uncheckedEnabled: { left: 2 },
  uncheckedDisabled: { left: 2 },
} satisfies Record<BinarySwitchState, object>;

const solid = { backgroundColor: Colors.static.content.keyLight };
/**
 * There is no background, so the colour of the track shows through the ring.
 */
const hollow = { borderWidth: 2, borderColor: Colors.layer.floor1 };

const thumbStyles = {
  checkedEnabled: solid,
  checkedDisabled: hollow,
  uncheckedEnabled: solid,
  uncheckedDisabled: hollow,
} satisfies Record<BinarySwitchState, object>;

/** The on-off switch. `style` sets its position, but can't change its size and colours. */
export const Toggle = memo(function Toggle({ style, ...areaProps }: BinarySwitchProps) {
  // `style` has been taken out before, so the area doesn't get it. On the track it comes before
  // the base style, which therefore wins for width and height.
  const state = getBinarySwitchState(areaProps);
  return (
    <BinarySwitchArea role="switch" reach={8} takesEffectAtOnce {...areaProps}>
      <AnimationInjector animationState={state} animationStyles={trackStyles}>
        <Animated.View style={[style, baseStyles.track]}>
          <AnimationInjector animationState={state} animationStyles={thumbPositions}>
            <Animated.View style={[baseStyles.thumb, thumbStyles[state]]} />
          </AnimationInjector>
        </Animated.View>
      </AnimationInjector>
    </BinarySwitchArea>
  );
});
