import { act, render, screen } from '@testing-library/react-native';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { AnimationInjector, type AnimationInjectorProps } from './AnimationInjector';

jest.useFakeTimers();

const animationStyles = {
  shown: { height: 100, backgroundColor: 'rgba(0, 0, 0, 1)' },
  hidden: { height: 0, backgroundColor: 'transparent', borderColor: '#ffffff' },
};
type Props = Partial<AnimationInjectorProps<'shown' | 'hidden'>>;

const draw = (animationState: 'shown' | 'hidden', props: Props = {}) => (
  <AnimationInjector animationState={animationState} animationStyles={animationStyles} {...props}>
    <Animated.View testID="box" style={{ borderColor: '#000000', width: 7 }} />
  </AnimationInjector>
);
const shown = (testID = 'box') => StyleSheet.flatten(screen.getByTestId(testID).props.style);
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

describe('AnimationInjector', () => {
  it('animates numbers and colours between states, also from values of the child’s own style', () => {
    render(draw('shown'));
    expect(shown()).toEqual({ ...animationStyles.shown, borderColor: '#000000', width: 7 });

    screen.rerender(draw('hidden'));
    expect(shown()).toMatchObject({ height: 100 });
    pass(75);
    expect(shown().height).toBeGreaterThan(30);
    expect(shown().height).toBeLessThan(70);
    expect(shown().borderColor).toMatch(/^rgba\((1\d\d), \1, \1, 1\)$/);
    pass(100);
    expect(shown()).toEqual({ ...animationStyles.hidden, width: 7 });
  });

  it('continues from the current values when an animation is interrupted', () => {
    render(draw('shown'));
    screen.rerender(draw('hidden'));
    pass(100);
    const { height } = shown();
    screen.rerender(draw('shown'));
    expect(shown().height).toBeCloseTo(Number(height), 0);
    pass(200);
    expect(shown().height).toBe(100);
  });

  it('ends even if the clock is set back during the animation', () => {
    render(draw('shown'));
    screen.rerender(draw('hidden'));
    pass(75);
    jest.setSystemTime(Date.now() - 3_600_000);
    pass(1000);
    expect(shown().height).toBe(0);
  });

  it('applies instant transitions at once, and others with their delay and duration', () => {
    render(draw('shown'));
    screen.rerender(draw('hidden', { instantTransitions: [{ from: 'shown', to: 'hidden' }] }));
    expect(shown().height).toBe(0);

    const slow: Props = { animationConfig: { duration: 300 }, animationConfigs: { shown: { delay: 1500 } } };
    screen.rerender(draw('shown', slow));
    pass(1490);
    expect(shown().height).toBe(0);
    pass(290);
    expect(shown().height).not.toBe(100);
    pass(50);
    expect(shown().height).toBe(100);
  });

  it('animates a child that is added together with the change', () => {
    const both = (state: 'shown' | 'hidden', late?: ReactNode) => (
      <AnimationInjector animationState={state} animationStyles={animationStyles}>
        {late}
      </AnimationInjector>
    );
    render(both('shown'));
    screen.rerender(both('hidden', <Animated.View testID="late" />));
    expect(shown('late').height).toBe(100);
  });

  it('reports the end of each animation, and the first render after the effects of its parent', () => {
    const reports: string[] = [];
    // Like a message box: every change clears the flag, and the end of the animation sets it.
    const Owner = ({ state }: { state: 'shown' | 'hidden' }) => {
      const [hasEnded, setHasEnded] = useState(true);
      // biome-ignore lint/correctness/useExhaustiveDependencies: cleared for each state
      useEffect(() => setHasEnded(false), [state]);
      return (
        <>
          {draw(state, { onAnimationStarted: () => reports.push(state), onAnimationFinished: () => setHasEnded(true) })}
          {(state === 'shown' || !hasEnded) && <Animated.View testID="content" />}
        </>
      );
    };
    render(<Owner state="hidden" />);
    pass(1);
    expect(screen.queryByTestId('content')).toBeNull();
    screen.rerender(<Owner state="shown" />);
    pass(200);
    screen.rerender(<Owner state="hidden" />);
    pass(100);
    expect(screen.getByTestId('content')).toBeTruthy();
    pass(100);
    pass(1);
    expect(screen.queryByTestId('content')).toBeNull();
    expect(reports).toEqual(['shown', 'hidden']);
  });
});
