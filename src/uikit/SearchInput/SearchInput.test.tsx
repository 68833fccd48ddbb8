/*
 * Tests the search field on fake timers, from typing to the callbacks. Both text callbacks write
 * into one shared list, so a test can check their order as well as their number. The helpers draw
 * the field, type into it and let time pass, and the list is emptied before each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { defaultBehavior, SearchField, SearchInput, type SearchInputProps } from './SearchInput';

jest.useFakeTimers();

const events: string[] = [];
/**
 * The given props come last, so a test can replace the recording callbacks too.
 */
const draw = (props?: SearchInputProps) => (
  <SearchInput
    testID="field"
    onChangeText={(text) => events.push(`changed: ${text}`)}
    onSearch={(text) => events.push(`searched: ${text}`)}
    {...props}
  />
);
const type = (text: string) => fireEvent.changeText(screen.getByTestId('field'), text);
/**
 * The expiring timer sets state, so time has to advance inside `act`.
 */
const pass = (millis: number) => act(() => jest.advanceTimersByTime(millis));

// Empties the array in place, because the callbacks keep pushing into this same one.
beforeEach(() => events.splice(0));

it('searches once, when typing has paused', () => {
  render(draw());
  type('S');
  // One short of the default pause of 300. The next change restarts the wait, so after 598 in all
  // nothing is searched for; one more completes the 300 since "So".
  pass(299);
  type('So');
  pass(299);
  expect(events).toEqual(['changed: S', 'changed: So']);
  pass(1);
  expect(events.slice(2)).toEqual(['searched: So']);
  pass(1000);
  expect(events).toHaveLength(3);
});

it('cancels the pending search when the field is disabled', () => {
  render(draw());
  type('Soup');
  screen.rerender(draw({ editable: false }));
  // Enabled again before the time is up, which shows that the pending text was dropped and not
  // just held back.
  screen.rerender(draw());
  pass(1000);
  expect(events).toEqual(['changed: Soup']);
});

it('shows the given value, and still reports what was typed', () => {
  render(draw({ value: 'Soup' }));
  type('Soups');
  pass(300);
  expect(events).toEqual(['changed: Soups', 'searched: Soups']);
  // The caller never accepted "Soups", so the field shows "Soup" again, though the search got the
  // typed text.
  expect(screen.getByTestId('field').props.value).toBe('Soup');
});

it('can be left by its arrow while it is disabled', () => {
  const onCancel = jest.fn();
  render(draw({ editable: false, onCancel }));
  // The area around the arrow receives the touch first.
  const coordinates = { pageX: 20, pageY: 20 };
  screen.root.props.onTouchStart?.({ nativeEvent: { changedTouches: [coordinates] } });
  fireEvent.press(screen.getByRole('button'), { nativeEvent: coordinates });
  expect(onCancel).toHaveBeenCalledTimes(1);
});

it('can have a text button that cancels, and a plain icon instead of the arrow', () => {
  const onCancel = jest.fn();
  const { cancel } = $tk.global.actions;
  const behavior = { ...defaultBehavior, shouldShowRightButton: true };
  render(<SearchField behavior={behavior} cancelButtonIntlId={cancel} onCancel={onCancel} testID="field" />);
  type('Soup');
  // The left icon isn't a button in this behaviour, so these are the clear button, shown because
  // there is text, and then the cancel button.
  const buttons = screen.getAllByRole('button');
  fireEvent.press(buttons[1] ?? screen.root);
  expect(buttons).toHaveLength(2);
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('field').props.value).toBe('');
});
