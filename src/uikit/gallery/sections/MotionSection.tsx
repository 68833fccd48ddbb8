/*
 * Shows the moving parts of the kit: spinners in several sizes, the activity bar, and a box that
 * changes between two named styles. A button flips the name, and the injector receives it together
 * with both styles.
 */
import { useState } from 'react';
import { Animated } from 'react-native';
import { ActivityBar } from '../../ActivityBar/ActivityBar';
import { AnimationInjector } from '../../AnimationInjector/AnimationInjector';
import { Button } from '../../Button/Button';
import { Spinner } from '../../Spinner/Spinner';
import { Colors } from '../../tokens/Colors';
import { Section, Specimen } from '../Section';

/**
 * The size is also the React key, so no two entries may share one.
 */
const spinners = [
  { size: 80 },
  { size: 48, color: Colors.content.primary },
  { size: 32, color: '#EB4755' },
  { size: 24, color: Colors.content.secondary },
];

/**
 * The keys are the permitted state names. Both styles set the same four properties, so each has a
 * value at either end; width, for instance, goes between 48 and 120.
 */
const boxStyles = {
  small: { width: 48, height: 48, borderRadius: 8, backgroundColor: Colors.bg.actionPrimary },
  large: { width: 120, height: 48, borderRadius: 24, backgroundColor: Colors.bg.warningPrimary },
};

export const MotionSection = () => {
  // The type follows the keys of the style table, so a name without a style does not compile.
  const [state, setState] = useState<keyof typeof boxStyles>('small');
  return (
    <Section title="Spinner, ActivityBar, AnimationInjector">
      {spinners.map((props) => (
        <Specimen key={props.size} name={`Spinner ${props.size}`}>
          <Spinner {...props} />
        </Specimen>
      ))}
      <Specimen name="ActivityBar" width={200}>
        <ActivityBar />
      </Specimen>
      <Specimen name={`AnimationInjector, ${state}`} width={200}>
        <AnimationInjector animationState={state} animationStyles={boxStyles}>
          <Animated.View />
        </AnimationInjector>
      </Specimen>
      <Button type="SecondarySmall" onPress={() => setState(state === 'small' ? 'large' : 'small')}>
        Move
      </Button>
    </Section>
  );
};
