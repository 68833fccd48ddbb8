/*
 * Checks that a screen reader's activation confirms the sliding button without a drag, and that a
 * disabled or loading button ignores it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SlidingButton, type SlidingButtonProps } from './SlidingButton';

jest.useFakeTimers();

it.each<[string, SlidingButtonProps, boolean[]]>([
  ['confirms', {}, [true]],
  ['does nothing while disabled', { disabled: true }, []],
  ['does nothing while loading', { isLoading: true }, []],
])('%s when a screen reader activates it', (_, props, expected) => {
  const onGestureEnd = jest.fn();
  render(<SlidingButton {...props} title="Hand over" testID="button" onGestureEnd={onGestureEnd} />);
  const button = screen.getByTestId('button');
  fireEvent(button, 'accessibilityAction', { nativeEvent: { actionName: 'activate' } });
  // Turns each expected value into one call's argument list: `[true]` becomes `[[true]]`, while
  // `[]` demands no call.
  expect(onGestureEnd.mock.calls).toEqual(expected.map((isConfirmed) => [isConfirmed]));
});
