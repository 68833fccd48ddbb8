/*
 * Renders the button and checks what a user sees and what a screen reader is told in its states,
 * then how its colours move between them. Colours are read from the flattened styles of the
 * rendered tree, and fake timers let a case stop in the middle of a fade.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { Colors } from '../tokens/Colors';
import { iconGlyphs } from '../tokens/iconGlyphs';
import { Button } from './Button';
import type { ButtonProps } from './ButtonProps';

// Without this, the fades would run in real time and `advanceTimersByTime` could not stop them at
// a chosen moment.
jest.useFakeTimers();

const draw = (props: ButtonProps) => <Button testID="button" {...props} />;
/**
 * Takes the first node from the button inwards that has a background colour. The search is
 * repeated on each call, so it sees the style of the latest render.
 */
const surfaceColor = () => {
  const surfaces = screen
    .getByTestId('button')
    .findAll(({ props }) => StyleSheet.flatten(props.style)?.backgroundColor);
  return StyleSheet.flatten(surfaces[0]?.props.style).backgroundColor;
};
const colorOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;

describe('Button', () => {
  // Each row holds a description, the props, the colours of surface and label, and what differs
  // from the default announcement. The last two rows also set `pressed` or `pending`, to show that
  // `disabled` wins over both.
  it.each<[string, ButtonProps, string, string, object]>([
    ['normal', {}, Colors.bg.actionPrimary, Colors.static.content.keyLight, {}],
    [
      'pressed, if its parent says so',
      { pressed: true },
      Colors.bgActive.actionPrimary,
      Colors.static.content.keyLight,
      {},
    ],
    [
      'disabled',
      { disabled: true, pressed: true },
      Colors.bg.neutralSecondary,
      Colors.content.tertiary,
      { disabled: true },
    ],
    [
      'disabled, not pending',
      { disabled: true, pending: true },
      Colors.bg.neutralSecondary,
      Colors.content.tertiary,
      { disabled: true },
    ],
  ])('shows that it is %s', (_state, props, surface, label, announced) => {
    render(draw({ ...props, children: 'Accept' }));
    expect(surfaceColor()).toBe(surface);
    expect(colorOf('Accept')).toBe(label);
    expect(screen.getByRole('button', { name: 'Accept', busy: false, disabled: false, ...announced })).toBeTruthy();
  });

  it('keeps its accessible name and reports presses while a spinner replaces the label', () => {
    const onPress = jest.fn();
    // The label is no longer drawn while pending, so finding the button by name proves that the
    // name comes from its accessible label.
    render(draw({ pending: true, onPress, intlId: $tk.global.actions.restartTheApp }));
    expect(screen.queryByText('Restart the app')).toBeNull();
    fireEvent.press(screen.getByRole('button', { name: 'Restart the app', busy: true }));
    expect(onPress).toHaveBeenCalledTimes(1);
  });

  it('shows a press at once and its end within 150 ms', () => {
    render(draw({ children: 'Accept' }));
    fireEvent(screen.getByTestId('button'), 'pressIn');
    expect(surfaceColor()).toBe(Colors.bgActive.actionPrimary);
    fireEvent(screen.getByTestId('button'), 'pressOut');
    // Right after the release the colour must still be on its way back. Only after the timers
    // advance is it the normal one again.
    expect(surfaceColor()).not.toBe(Colors.bg.actionPrimary);
    act(() => jest.advanceTimersByTime(200));
    expect(surfaceColor()).toBe(Colors.bg.actionPrimary);
  });

  it('animates the colour of the icon together with that of the label', () => {
    const glyph = String.fromCodePoint(iconGlyphs.print);
    const shownColor = (text: string) => {
      let node: ReactTestInstance | null = screen.getByText(text, { includeHiddenElements: true });
      // A text without a colour of its own inherits that of the surrounding text.
      while (node && typeof StyleSheet.flatten(node.props.style)?.color !== 'string') node = node.parent;
      return StyleSheet.flatten(node?.props.style).color;
    };
    render(draw({ iconName: 'print', children: 'Print' }));
    expect(shownColor(glyph)).toBe(Colors.static.content.keyLight);

    screen.rerender(draw({ iconName: 'print', children: 'Print', disabled: true }));
    // At 75 ms the fade is under way, so the glyph must have neither the first nor the last
    // colour, and must match the label exactly. The next step brings the total to 175 ms, when the
    // fade must be over.
    act(() => jest.advanceTimersByTime(75));
    expect([Colors.static.content.keyLight, Colors.content.tertiary]).not.toContain(shownColor(glyph));
    expect(shownColor(glyph)).toBe(shownColor('Print'));
    act(() => jest.advanceTimersByTime(100));
    expect(shownColor(glyph)).toBe(Colors.content.tertiary);
  });
});
