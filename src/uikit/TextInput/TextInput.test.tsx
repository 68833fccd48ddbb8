/*
 * Renders the whole `TextInput` and checks what a user would notice: frame colours, heights, the
 * error message, the icons, presses and the placeholder. The helpers look elements up anew at each
 * call, so they show the state after the latest render or event. Time is faked, so a test has to
 * move the clock on before it reads a style that is animated.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Animated, PixelRatio, StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { Colors } from '../tokens/Colors';
import { iconGlyphs } from '../tokens/iconGlyphs';
import { TextInput } from './TextInput';
import type { TextInputProps, TextInputRef } from './TextInputProps';

// Needed by `settle` and `pressByFinger`, which advance the clock by hand.
jest.useFakeTimers();

const draw = (props: TextInputProps) => <TextInput testID="field" {...props} />;
const field = () => screen.getByTestId('field');
const fieldStyle = () => StyleSheet.flatten(field().props.style);
/**
 * `findByType` throws unless there is exactly one match, so a second `Animated.View` in the field
 * would break this helper.
 */
const box = () => StyleSheet.flatten(screen.root.findByType(Animated.View).props.style);
/**
 * Gives the animations half a second to reach their final style.
 */
const settle = () => act(() => jest.advanceTimersByTime(500));
const glyph = (name: keyof typeof iconGlyphs) =>
  screen.queryByText(String.fromCodePoint(iconGlyphs[name]), { includeHiddenElements: true });

/** The area around the field gets the touch events first. */
const pressByFinger = (element: ReactTestInstance) => {
  // Without a pause it would count as a quick second tap on the same spot.
  act(() => jest.advanceTimersByTime(1000));
  // The touch start and the press report the same spot, as they would for a real finger.
  const spot = { pageX: 20, pageY: 20 };
  screen.root.props.onTouchStart?.({ nativeEvent: { changedTouches: [spot] } });
  fireEvent.press(element, { nativeEvent: spot });
};

const { border, special } = Colors;

describe('TextInput', () => {
  it.each<[string, TextInputProps, boolean, string]>([
    ['blurred', {}, false, special.nulled],
    ['focused', {}, true, border.actionPrimary],
    ['erroneous rather than focused', { error: true }, true, border.dangerPrimary],
    ['disabled rather than erroneous', { error: true, editable: false }, false, special.nulled],
  ])('looks %s', (_state, props, isFocused, borderColor) => {
    render(draw(props));
    // Focus is fired in the erroneous case as well, to prove that the error colour wins over the
    // focus colour.
    if (isFocused) fireEvent(field(), 'focus');
    settle();
    expect(box().borderColor).toBe(borderColor);
  });

  it('has the same height in both sizes, with and without text, with both types of placeholder', () => {
    // Two sizes, two placeholder types and two values make eight combinations.
    const heights = (['Regular', 'Large'] as const).flatMap((size) =>
      (['animated', 'native'] as const).flatMap((placeholderType) =>
        ['', 'Soup'].map((value) => {
          render(draw({ size, placeholderType, value, placeholder: 'Dish' }));
          const { marginTop, height, marginBottom } = fieldStyle();
          // The frame adds its border at the top and at the bottom. For a native placeholder in
          // the regular size that is 15.5 + 21 + 15.5 + 2 * 2 = 56.
          const total = marginTop + height + marginBottom + 2 * box().borderWidth;
          // Unmounted at once, so that the next combination starts with a fresh field.
          screen.unmount();
          return total;
        }),
      ),
    );
    expect(heights).toEqual(Array(8).fill(56));
  });

  it.each<[TextInputProps, object]>([
    [{}, { height: 21 }],
    [{ maxFontSizeMultiplier: 1.5 }, { height: 27.5 }],
    [{ maxFontSizeMultiplier: 1.5, allowFontScaling: false }, { height: 21 }],
    [
      { multiline: true, minNumberOfLines: 3 },
      { minHeight: 63, maxHeight: undefined },
    ],
    [
      { multiline: true, minNumberOfLines: 3, maxNumberOfLines: 2 },
      { minHeight: 63, maxHeight: 63 },
    ],
    [
      { multiline: true, minNumberOfLines: 0, maxNumberOfLines: 0 },
      { minHeight: 21, maxHeight: 21 },
    ],
  ])('reserves the height of its lines at a font scale of 1.3 for %j', (props, height) => {
    // One line is 21 high. Scaled by 1.3 it would be 27.3, which becomes 27.5 because a pixel
    // ratio of 2 allows steps of half a point. Without `maxFontSizeMultiplier` the height stays
    // 21. Three lines take 63, a maximum below the minimum is raised to it, and zero lines count
    // as one.
    jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(1.3);
    jest.spyOn(PixelRatio, 'get').mockReturnValue(2);
    render(draw(props));
    expect(fieldStyle()).toMatchObject(height);
    // The later tests would otherwise keep the font scale of 1.3.
    jest.restoreAllMocks();
  });

  it.each<[string, TextInputProps, string | null]>([
    [
      'the text before the message',
      { errorText: 'Too short', errorIntlId: $tk.errors.internetConnection },
      'Too short',
    ],
    ['nothing for an empty message', { errorIntlId: '' }, null],
    ['nothing without an error', { errorText: 'Too short', error: false }, null],
    ['nothing while disabled', { errorText: 'Too short', editable: false }, null],
  ])('shows %s below the field', (_case, props, text) => {
    // `error` is set first, so a row can switch it off again.
    render(draw({ error: true, ...props }));
    expect(screen.queryByTestId('field.error')?.props.children ?? null).toBe(text);
  });

  it('shows its action only while there is text, both as a controlled and as an uncontrolled field', () => {
    const action: TextInputProps = { actionIconName: 'close', actionRequiresText: true, onActionPress: jest.fn() };
    render(draw({ ...action, value: '' }));
    fireEvent.changeText(field(), 'Soup');
    // The typed text doesn't count here: the caller still passes an empty `value`, and that
    // decides.
    expect(glyph('close')).toBeNull();
    screen.rerender(draw({ ...action, value: 'Soup' }));
    fireEvent.press(screen.getByRole('button'));
    expect(action.onActionPress).toHaveBeenCalledTimes(1);
    screen.unmount();

    render(draw({ ...action, defaultValue: 'Soup' }));
    expect(glyph('close')).toBeTruthy();
    // Without a `value` the field follows the typed text itself, so clearing it hides the action.
    fireEvent.changeText(field(), '');
    expect(glyph('close')).toBeNull();
  });

  it('ignores presses while disabled, except on the button before its text', () => {
    const [onActionPress, leftIconAction] = [jest.fn(), jest.fn()];
    const ref = createRef<TextInputRef>();
    const icons: TextInputProps = { leftIconName: 'search', leftIconAction, actionIconName: 'close', onActionPress };
    render(draw({ ref, editable: false, ...icons }));
    // The spy sits on the instance behind the ref, which is the one that a press on the frame
    // would focus.
    const focus = jest.spyOn(ref.current as TextInputRef, 'focus');
    for (const button of screen.getAllByRole('button')) pressByFinger(button);
    pressByFinger(screen.root);
    // In the order of the list: the left icon reacted once, the action and the focus not at all.
    expect([leftIconAction, onActionPress, focus].map((press) => press.mock.calls.length)).toEqual([1, 0, 0]);

    screen.rerender(draw({ ref, ...icons }));
    fireEvent.press(screen.root);
    expect(focus).toHaveBeenCalledTimes(1);
  });

  it('has its placeholder as its label, and shrinks it while focused', () => {
    render(draw({ placeholderIntlId: $tk.global.actions.restartTheApp }));
    const placeholder = () =>
      StyleSheet.flatten(screen.getByText('Restart the app', { includeHiddenElements: true }).props.style);
    // The label belongs to the input itself, while the visible placeholder is hidden from screen
    // readers and is found only with `includeHiddenElements`.
    expect(screen.getByLabelText('Restart the app')).toBe(field());
    expect(placeholder()).toMatchObject({ fontSize: 16, marginTop: 15.5 });
    fireEvent(field(), 'focus');
    settle();
    // The shrunk offset of the regular size is -10, so the margin goes from 15.5 to 5.5.
    expect(placeholder()).toMatchObject({ fontSize: 14, marginTop: 5.5 });
  });
});
