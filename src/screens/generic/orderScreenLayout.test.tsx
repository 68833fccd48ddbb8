/*
 * Runs the panel's spring from 0 to minus its width on fake timers, and expects it to have
 * finished within 600 ms.
 */
import { Animated } from 'react-native';
import { animationSettings, COOKING_TIME_PANEL_WIDTH } from './orderScreenLayout';

test('the slide of a panel ends when staff can see its buttons', () => {
  jest.useFakeTimers();
  const end = jest.fn();
  // The animation has to run in JavaScript for the fake timers to move it.
  const settings = { ...animationSettings, toValue: -COOKING_TIME_PANEL_WIDTH, useNativeDriver: false };
  Animated.spring(new Animated.Value(0), settings).start(end);
  jest.advanceTimersByTime(600);
  expect(end).toHaveBeenCalledWith({ finished: true });
});
