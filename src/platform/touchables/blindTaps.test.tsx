import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { touchables } from '.';
import { noteTap, useIgnoreTapsAfterClosing } from './blindTaps';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

const roles = {
  first: 'button',
  next: 'button',
  disabled: 'button',
  checkbox: 'checkbox',
  radio: 'radio',
  nextRadio: 'radio',
} as const;
type Control = keyof typeof roles;

interface Tap {
  on: Control | 'background';
  /** Milliseconds since the last tap was handled. */
  after?: number;
  /** Distance from the first tap. */
  distance?: number;
  /** How long the event waited until it was handled. */
  late?: number;
  /** How long the finger stayed down. */
  held?: number;
}

test.each<[string, Tap[], Control[]]>([
  [
    'a button reacts to every tap, however quick',
    [{ on: 'first' }, { on: 'first', after: 80 }, { on: 'first', after: 500 }],
    ['first', 'first', 'first'],
  ],
  [
    'a button that appears under the finger reacts after a pause',
    [{ on: 'first' }, { on: 'next', after: 500 }, { on: 'background', after: 500 }, { on: 'next', after: 750 }],
    ['first', 'next'],
  ],
  [
    'staff who tap on without a pause reach it once it has been visible for 1.5 s',
    [{ on: 'first' }, ...Array<Tap>(4).fill({ on: 'next', after: 420 })],
    ['first', 'next'],
  ],
  [
    'a touch elsewhere does not make them see it',
    [{ on: 'first' }, { on: 'background', after: 200, distance: 60 }, { on: 'next', after: 200 }],
    ['first'],
  ],
  [
    'staff who have pressed something else can come back to the spot at once',
    [{ on: 'first' }, { on: 'radio', after: 200, distance: 60 }, { on: 'next', after: 200 }],
    ['first', 'radio', 'next'],
  ],
  [
    'taps from before a busy app showed the button do not count',
    [
      { on: 'first', late: 900 },
      { on: 'next', after: 10, late: 100 },
      { on: 'next', after: 1000, late: 850 },
    ],
    ['first'],
  ],
  [
    'a finger that stays down for long does not make them see it',
    [{ on: 'first' }, { on: 'next', after: 300, held: 1500 }],
    ['first'],
  ],
  [
    'staff soon see what they have opened themselves, also if a busy app shows it late',
    [
      { on: 'first', late: 300 },
      { on: 'next', after: 500 },
    ],
    ['first', 'next'],
  ],
  ['another button reacts after a pause', [{ on: 'first' }, { on: 'next', after: 800 }], ['first', 'next']],
  [
    'a button at another spot reacts at once',
    [{ on: 'first' }, { on: 'next', after: 150, distance: 60 }, { on: 'first', after: 150 }],
    ['first', 'next', 'first'],
  ],
  [
    'a button that appears in place of a disabled one reacts only after a pause',
    [{ on: 'disabled' }, { on: 'next', after: 500 }, { on: 'next', after: 500 }],
    [],
  ],
  [
    'a button next to a checkbox reacts at once',
    [{ on: 'checkbox' }, { on: 'next', after: 150, distance: 30 }],
    ['checkbox', 'next'],
  ],
  [
    'a radio button next to another one reacts at once',
    [{ on: 'radio' }, { on: 'nextRadio', after: 150, distance: 30 }],
    ['radio', 'nextRadio'],
  ],
])('%s', (_, taps, expected) => {
  const pressed: Control[] = [];
  render(
    <View onTouchStart={noteTap} testID="background">
      {(Object.keys(roles) as Control[]).map((name) => (
        <touchables.withoutFeedback
          key={name}
          testID={name}
          role={roles[name]}
          disabled={name === 'disabled'}
          onPress={() => pressed.push(name)}
        />
      ))}
    </View>,
  );
  act(() => jest.advanceTimersByTime(2000));
  for (const { on, after = 0, distance = 0, late = 0, held = 0 } of taps) {
    act(() => jest.advanceTimersByTime(after));
    const spot = { pageX: 100, pageY: 100 + distance };
    const timeStamp = performance.now() - late;
    const target = screen.getByTestId(on);
    for (const view of [target, screen.getByTestId('background')]) {
      view.props.onTouchStart?.({ timeStamp, nativeEvent: { changedTouches: [spot] } });
    }
    act(() => jest.advanceTimersByTime(held));
    fireEvent.press(target, { timeStamp: timeStamp + held, nativeEvent: spot });
  }
  expect(pressed).toEqual(expected);
});

test('after an alert closed by itself, quick taps count nowhere on the screen, except on the next alert', () => {
  const pressed: string[] = [];
  const Screen = ({ hasAlert }: { hasAlert: boolean }) => {
    useIgnoreTapsAfterClosing(hasAlert, true);
    return (
      <>
        <touchables.withoutFeedback testID="button" onPress={() => pressed.push('button')} />
        <touchables.withoutFeedback testID="alert" reactsToBlindTaps onPress={() => pressed.push('alert')} />
      </>
    );
  };
  render(<Screen hasAlert />);
  const tap = (target: string, pageY: number, after: number) => {
    act(() => jest.advanceTimersByTime(after));
    fireEvent.press(screen.getByTestId(target), { nativeEvent: { pageX: 100, pageY } });
  };
  act(() => jest.advanceTimersByTime(2000));
  screen.rerender(<Screen hasAlert={false} />);
  for (const pageY of [100, 500, 100]) tap('button', pageY, 400);
  expect(pressed).toEqual([]);
  tap('alert', 100, 200);
  tap('button', 100, 750);
  expect(pressed).toEqual(['alert', 'button']);
});

test('presses by keyboard and screen reader always count', () => {
  const press = jest.fn();
  render(<touchables.withoutFeedback testID="button" onPress={press} />);
  const button = screen.getByTestId('button');
  for (const event of [{ nativeEvent: { pageX: 0, pageY: 0, detail: 0 } }, { nativeEvent: {} }, {}, undefined]) {
    fireEvent.press(button, event);
  }
  expect(press).toHaveBeenCalledTimes(4);
});
