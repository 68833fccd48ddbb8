import type { PropsWithChildren } from 'react';
import { Animated, View } from 'react-native';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { ButtonInstantTransitions, type ButtonState } from './ButtonStates';
import type { ContainerStyles } from './getComputedButtonStyles';

interface ButtonSurfaceProps extends PropsWithChildren {
  isAnimated: boolean;
  state: ButtonState;
  containerStyles: ContainerStyles;
}

/** The coloured box around a button's content. */
export const ButtonSurface = ({ isAnimated, state, containerStyles, children }: ButtonSurfaceProps) =>
  isAnimated ? (
    <View>
      <AnimationInjector
        animationState={state}
        animationStyles={containerStyles}
        instantTransitions={ButtonInstantTransitions}
      >
        <Animated.View>{children}</Animated.View>
      </AnimationInjector>
    </View>
  ) : (
    <View style={containerStyles[state]}>{children}</View>
  );
