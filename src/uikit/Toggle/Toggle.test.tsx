/*
 * Renders the switch in its four states and checks what it announces, how it looks and what it
 * reports. Presses go to the element with the role `switch`, while the look is read from the two
 * animated views inside it. After a change of value the clock is moved on before the position is
 * read.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Animated, StyleSheet } from 'react-native';
import type { BinarySwitchProps } from '@/uikit/BinarySwitch/BinarySwitch';
import { Colors } from '../tokens/Colors';
import { Toggle } from './Toggle';

jest.useFakeTimers();

const draw = (props: BinarySwitchProps) => <Toggle {...props} />;
const toggle = () => screen.getByRole('switch');
const shown = () => {
  // The track comes first because the search goes from parent to child, and the thumb lies inside
  // the track.
  const [track, thumb] = toggle()
    .findAllByType(Animated.View)
    .map(({ props }) => StyleSheet.flatten(props.style));
  // `ring` is undefined for an enabled switch, whose thumb has no border.
  return { color: track.backgroundColor, width: track.width, left: thumb.left, ring: thumb.borderWidth };
};

describe('Toggle', () => {
  it.each<[BinarySwitchProps, object, object]>([
    [{ value: true }, { checked: true, disabled: false }, { color: Colors.bg.actionPrimary, left: 22 }],
    [{}, { checked: false, disabled: false }, { color: Colors.bgActive.neutralSecondaryHard, left: 2 }],
    [
      { value: true, disabled: true },
      { checked: true, disabled: true },
      { left: 22, ring: 2 },
    ],
    [{ disabled: true }, { checked: false, disabled: true }, { color: Colors.bg.neutralSecondary, left: 2, ring: 2 }],
  ])('shows and announces %j', (props, announced, look) => {
    render(draw(props));
    expect(screen.getByRole('switch', announced)).toBeTruthy();
    expect(shown()).toMatchObject(look);
  });

  it('reports the other value, but shows its own until the caller changes it', () => {
    const onValueChange = jest.fn();
    render(draw({ value: true, onValueChange }));
    fireEvent.press(toggle());
    fireEvent(toggle(), 'longPress');
    // Both a press and a long press report false, because `value` is still true after the first
    // one.
    expect(onValueChange.mock.calls).toEqual([[false], [false]]);
    act(() => jest.advanceTimersByTime(500));
    // Even after half a second the thumb is still on the right: the switch doesn't move by itself.
    expect(shown().left).toBe(22);

    screen.rerender(draw({ value: false, onValueChange }));
    // The thumb slides to its new place, so its position is read after the animation.
    act(() => jest.advanceTimersByTime(500));
    expect(shown().left).toBe(2);
    fireEvent.press(toggle());
    expect(onValueChange).toHaveBeenLastCalledWith(true);
  });

  it('reports nothing while it is disabled', () => {
    const onValueChange = jest.fn();
    render(draw({ disabled: true, onValueChange }));
    fireEvent.press(toggle());
    fireEvent(toggle(), 'longPress');
    expect(onValueChange).not.toHaveBeenCalled();
  });

  it('lets the caller set its position and handle its press, but not change its size and colours', () => {
    const [onPress, onValueChange] = [jest.fn(), jest.fn()];
    render(draw({ onPress, onValueChange, testID: 'sound', style: { width: 90, backgroundColor: 'red' } }));
    fireEvent.press(screen.getByTestId('sound'));
    // A caller's `onPress` takes the place of the change of value, so `onValueChange` isn't
    // called.
    expect([onPress.mock.calls.length, onValueChange.mock.calls.length]).toEqual([1, 0]);
    // The width of 90 loses to the 52 of the track, and red loses to the colour of the unchecked
    // state.
    expect(shown()).toMatchObject({ width: 52, color: Colors.bgActive.neutralSecondaryHard });
  });
});
