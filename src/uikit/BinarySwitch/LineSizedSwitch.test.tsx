/*
 * Runs the check box and the radio button through the same cases, since both should draw, announce
 * and report alike. Each case renders a control, finds it by its role, and checks either the
 * styles of the views or the calls that reached the caller's handlers.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { CheckBox, type CheckBoxProps } from '../CheckBox/CheckBox';
import { RadioButton } from '../RadioButton/RadioButton';
import { Colors } from '../tokens/Colors';
import { FontTypes } from '../tokens/FontTypes';

/**
 * Comparing the type as a string keeps the host views only, so each drawn box is listed once. A
 * view without a style yields an empty object.
 */
const drawings = () =>
  screen.root.findAll(({ type }) => String(type) === 'View').map(({ props }) => StyleSheet.flatten(props.style) ?? {});

describe.each([
  ['checkbox', CheckBox],
  ['radio', RadioButton],
] as const)('%s', (role, Control) => {
  // The row without props shows that a missing `value` or `disabled` counts as false.
  it.each<[CheckBoxProps, object, string]>([
    [{ value: true }, { checked: true, disabled: false }, Colors.bg.actionPrimary],
    [{}, { checked: false, disabled: false }, Colors.special.nulled],
    [{ value: true, disabled: true }, { checked: true, disabled: true }, Colors.special.bg.disabled],
  ])('shows and announces %j', (props, announced, backgroundColor) => {
    render(<Control {...props} />);
    expect(screen.getByRole(role, announced)).toBeTruthy();
    expect(drawings()).toContainEqual(expect.objectContaining({ borderWidth: 2, backgroundColor }));
  });

  it('reports the other value, unless its caller handles the press', () => {
    const [onValueChange, onPress] = [jest.fn(), jest.fn()];
    render(<Control value onValueChange={onValueChange} />);
    fireEvent.press(screen.getByRole(role));
    expect(onValueChange.mock.calls).toEqual([[false]]);
    expect(screen.getByRole(role, { checked: true })).toBeTruthy();

    // The press and the long press each reach `onPress`, which makes 2 calls. `onValueChange`
    // stays at the 1 call from before, because a given `onPress` replaces the default that would
    // call it.
    screen.rerender(<Control value onValueChange={onValueChange} onPress={onPress} />);
    fireEvent.press(screen.getByRole(role));
    fireEvent(screen.getByRole(role), 'longPress');
    expect([onPress.mock.calls.length, onValueChange.mock.calls.length]).toEqual([2, 1]);
  });

  it('is as high as a line of the label beside it, if there is one', () => {
    render(<Control fontType="HeadingS" />);
    expect(screen.getByText(' ', { includeHiddenElements: true })).toHaveStyle(FontTypes.HeadingS);
    screen.rerender(<Control fontType={null} />);
    expect(screen.queryByText(' ', { includeHiddenElements: true })).toBeNull();
  });
});
