import { memo } from 'react';
import { Animated } from 'react-native';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { BinarySwitchArea } from '../BinarySwitch/BinarySwitchArea';
import type { BinarySwitchProps } from '../BinarySwitch/BinarySwitchProps';
import { getBinarySwitchState } from '../BinarySwitch/BinarySwitchState';
import { baseStyles, thumbPositions, thumbStyles, trackStyles } from './ToggleStyles';

/** The on-off switch. `style` places it; its size and colours are its own. */
export const Toggle = memo(function Toggle({ style, ...areaProps }: BinarySwitchProps) {
  const state = getBinarySwitchState(areaProps);
  return (
    <BinarySwitchArea role="switch" reach={8} {...areaProps}>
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
