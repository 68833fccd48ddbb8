import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { ModalWindow } from '@/uikit/Dialog/ModalWindow';
import { touchables } from '.';
import { noteNavigation, noteTap, useNoteAlert } from './blindTaps';
import type { TouchableProps } from './contract';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

type Control = 'button' | 'next' | 'command' | 'switch' | 'disabled';
const controls: Record<Control, Partial<TouchableProps>> = {
  button: {},
  next: {},
  command: { isIrreversible: true },
  switch: { takesEffectAtOnce: true },
  disabled: { disabled: true },
};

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
  isLongPress?: boolean;
}

test.each<[string, Tap[], Control[]]>([
  [
    'a control reacts to every tap, however quick',
    [{ on: 'command' }, { on: 'command', after: 80 }, { on: 'command', after: 500 }],
    ['command', 'command', 'command'],
  ],
  [
    'what appears under the finger reacts after 0.3 s, also to the next tap of a series',
    [{ on: 'button' }, { on: 'next', after: 300 }, { on: 'next', after: 100 }],
    ['button', 'next'],
  ],
  [
    'what appears elsewhere reacts at once',
    [{ on: 'button' }, { on: 'command', after: 150, distance: 60 }, { on: 'button', after: 150 }],
    ['button', 'command', 'button'],
  ],
  [
    'a switch that appears under the finger ignores the next quick tap, also a long one, but not the one after it',
    [{ on: 'button' }, { on: 'switch', after: 700, isLongPress: true }, { on: 'switch', after: 500 }],
    ['button', 'switch'],
  ],
  ['what appears in its place reacts after 0.3 s', [{ on: 'switch' }, { on: 'next', after: 350 }], ['switch', 'next']],
  [
    'a command that appears under the finger reacts after a pause',
    [{ on: 'button' }, { on: 'command', after: 500 }, { on: 'background', after: 500 }, { on: 'command', after: 750 }],
    ['button', 'command'],
  ],
  [
    'staff who tap on without a pause reach it once it has been visible for 1.5 s',
    [{ on: 'button' }, ...Array<Tap>(4).fill({ on: 'command', after: 420 })],
    ['button', 'command'],
  ],
  [
    'a touch elsewhere does not make them see it',
    [{ on: 'button' }, { on: 'background', after: 300, distance: 60 }, { on: 'command', after: 300 }],
    ['button'],
  ],
  [
    'taps from before a busy app showed the command do not count',
    [
      { on: 'button', late: 900 },
      { on: 'command', after: 10, late: 100 },
      { on: 'command', after: 1000, late: 850 },
    ],
    ['button'],
  ],
  [
    'a finger that stays down for long does not make staff see it',
    [{ on: 'button' }, { on: 'command', after: 300, held: 3000 }],
    ['button'],
  ],
  [
    'neither does one that rests on the button before',
    [
      { on: 'button', held: 500 },
      { on: 'command', after: 330 },
    ],
    ['button'],
  ],
  [
    'staff soon see what they have opened themselves, also if a busy app shows it late',
    [
      { on: 'button', late: 300 },
      { on: 'command', after: 500 },
    ],
    ['button', 'command'],
  ],
  [
    'staff who tap on after a command reach what appears in its place only after 2.5 s',
    [{ on: 'command' }, ...Array<Tap>(6).fill({ on: 'next', after: 500 })],
    ['command', 'next'],
  ],
  [
    'taps on a disabled button are not meant for what appears in its place',
    [{ on: 'disabled' }, { on: 'next', after: 300 }, { on: 'command', after: 300 }],
    [],
  ],
])('%s', (_, taps, expected) => {
  const pressed: Control[] = [];
  render(
    <View onTouchStart={noteTap} testID="background">
      {(Object.keys(controls) as Control[]).map((name) => (
        <touchables.withoutFeedback
          key={name}
          testID={name}
          {...controls[name]}
          onPress={() => pressed.push(name)}
          onLongPress={() => pressed.push(name)}
        />
      ))}
    </View>,
  );
  act(() => jest.advanceTimersByTime(2000));
  for (const { on, after = 0, distance = 0, late = 0, held = 0, isLongPress = false } of taps) {
    act(() => jest.advanceTimersByTime(after));
    const spot = { pageX: 100, pageY: 100 + distance };
    const timeStamp = performance.now() - late;
    const target = screen.getByTestId(on);
    for (const view of [target, screen.getByTestId('background')]) {
      view.props.onTouchStart?.({ timeStamp, nativeEvent: { changedTouches: [spot] } });
    }
    act(() => jest.advanceTimersByTime(held));
    fireEvent(target, isLongPress ? 'longPress' : 'press', { timeStamp: timeStamp + held, nativeEvent: spot });
  }
  expect(pressed).toEqual(expected);
});

describe('after an alert', () => {
  const pressed: string[] = [];
  beforeEach(() => pressed.splice(0));
  const Screen = ({ hasAlert }: { hasAlert: boolean }) => {
    useNoteAlert(hasAlert);
    return (
      <>
        <touchables.withoutFeedback testID="button" onPress={() => pressed.push('button')} />
        <touchables.withoutFeedback testID="alert" reactsToBlindTaps onPress={() => pressed.push('alert')} />
        <ModalWindow>
          <touchables.withoutFeedback testID="dialog" onPress={() => pressed.push('dialog')} />
        </ModalWindow>
      </>
    );
  };
  const open = () => {
    render(<Screen hasAlert />);
    act(() => jest.advanceTimersByTime(2000));
  };
  const close = () => screen.rerender(<Screen hasAlert={false} />);
  const tap = (target: string, pageY: number, after: number) => {
    act(() => jest.advanceTimersByTime(after));
    fireEvent.press(screen.getByTestId(target), { nativeEvent: { pageX: 100, pageY } });
  };

  test('that closed by itself, quick taps count nowhere on the screen, except on the next alert', () => {
    open();
    close();
    for (const pageY of [100, 500]) tap('button', pageY, 300);
    expect(pressed).toEqual([]);
    tap('alert', 100, 0);
    tap('button', 500, 200);
    expect(pressed).toEqual(['alert', 'button']);
  });

  test('that staff have closed, taps count sooner', () => {
    open();
    tap('alert', 100, 0);
    close();
    for (const pause of [250, 150]) tap('button', 500, pause);
    expect(pressed).toEqual(['alert', 'button']);
  });

  test('that is still open, keys and screen readers only press what is on top', () => {
    open();
    for (const target of ['button', 'dialog']) fireEvent.press(screen.getByTestId(target), { nativeEvent: {} });
    expect(pressed).toEqual(['dialog']);
  });

  test('presses by keyboard, screen reader and single mouse clicks count at once', () => {
    open();
    close();
    const spot = { pageX: 0, pageY: 0 };
    const click = { ...spot, pointerType: 'mouse', detail: 1 };
    for (const event of [{ nativeEvent: { ...spot, detail: 0 } }, { nativeEvent: click }, { nativeEvent: {} }, {}]) {
      fireEvent.press(screen.getByTestId('button'), event);
    }
    expect(pressed).toHaveLength(4);
  });
});

test('when another screen opens by itself, taps that were meant for the last one do not count', () => {
  const pressed: string[] = [];
  const marks = { button: {}, command: { isIrreversible: true }, menu: { isWhereBackWas: true } };
  const controls = Object.entries(marks).map(([name, props]) => (
    <touchables.withoutFeedback key={name} testID={name} {...props} onPress={() => pressed.push(name)} />
  ));
  render(<View>{controls}</View>);
  const tap = (target: keyof typeof marks, after: number) => {
    act(() => jest.advanceTimersByTime(after));
    fireEvent.press(screen.getByTestId(target), { nativeEvent: { pageX: 100, pageY: after } });
    return pressed.splice(0);
  };
  const openScreen = (after: number) => {
    act(() => jest.advanceTimersByTime(after));
    noteNavigation();
  };
  openScreen(5000);
  expect([tap('button', 200), tap('button', 150)]).toEqual([[], ['button']]);
  // Staff need longer to notice that there is something to accept now, or no "Back" any more.
  for (const target of ['command', 'menu'] as const) {
    openScreen(3000);
    expect([tap(target, 900), tap(target, 1500)]).toEqual([[], [target]]);
  }
  // Once they have pressed something else there, they know.
  openScreen(3000);
  expect([tap('button', 350), tap('command', 500)]).toEqual([['button'], ['command']]);
  // What they open themselves reacts at once.
  openScreen(0);
  expect(tap('button', 150)).toEqual(['button']);
});

const thumb = { identifier: 0, pageX: 100, pageY: 500 };
const second = { identifier: 1, pageX: 400, pageY: 100 };
/** The button reaches from the thumb to the middle of the screen. */
const currentTarget = { getBoundingClientRect: () => ({ left: 80, right: 300, top: 480, bottom: 520 }) };
interface Circumstances {
  /** For how long the finger on the button has been there when another one is lifted. */
  rest?: number;
  /** Where the other one came down, if it has moved since. */
  from?: typeof thumb;
  coveredFor?: number;
  isCoveredByDialog?: boolean;
  isIrreversible?: boolean;
}

test.each<[string, object[], typeof thumb, Circumstances, number]>([
  ['the thumb on it, even if that has slipped', [thumb], { ...thumb, pageX: 160 }, {}, 1],
  ['a finger that slipped on "Accept"', [thumb], { ...thumb, pageX: 160 }, { isIrreversible: true }, 1],
  ['one that was to scroll', [thumb], { ...thumb, pageY: 450 }, { rest: 200, isIrreversible: true }, 0],
  ['one half of a broad thumb', [thumb], { ...second, pageX: 115, pageY: 510 }, {}, 1],
  ['a second finger on the button', [thumb], { ...second, pageX: 290, pageY: 510 }, {}, 1],
  ['a second finger that has only moved there', [thumb], { ...second, pageX: 290, pageY: 510 }, { from: second }, 0],
  ['a second finger elsewhere', [thumb], second, {}, 0],
  ['a second finger elsewhere during a quick tap', [thumb], second, { rest: 200 }, 1],
  // It gets the lowest free number.
  ['a finger elsewhere that came down after another', [thumb, second], thumb, {}, 0],
  ['the thumb just as an alert covers the button', [thumb], thumb, { coveredFor: 100 }, 1],
  ['the thumb when they have seen such an alert', [thumb], thumb, { coveredFor: 1000 }, 0],
  ['the thumb when they have seen a dialog', [thumb], thumb, { coveredFor: 1000, isCoveredByDialog: true }, 0],
])('Android reports a press when staff lift %s', (_, touches, lifted, circumstances, presses) => {
  const { rest = 500, from = lifted, coveredFor = 0, isCoveredByDialog = false, isIrreversible } = circumstances;
  const press = jest.fn();
  const Screen = ({ isCovered = false }) => {
    useNoteAlert(isCovered && !isCoveredByDialog);
    return (
      <>
        <touchables.withoutFeedback testID="button" onPress={press} isIrreversible={isIrreversible} />
        {isCovered && isCoveredByDialog && <ModalWindow />}
      </>
    );
  };
  const { rerender } = render(<Screen />);
  act(() => jest.advanceTimersByTime(5000));
  fireEvent(screen.getByTestId('button'), 'pressIn', { nativeEvent: { touches, changedTouches: touches.slice(-1) } });
  if (lifted.identifier === thumb.identifier)
    fireEvent(screen.getByTestId('button'), 'pressMove', { nativeEvent: { changedTouches: [lifted] } });
  act(() => jest.advanceTimersByTime(rest));
  rerender(<Screen isCovered={coveredFor > 0} />);
  act(() => jest.advanceTimersByTime(coveredFor));
  if (lifted.identifier !== thumb.identifier) noteTap({ nativeEvent: { changedTouches: [from] } });
  fireEvent.press(screen.getByTestId('button'), {
    currentTarget,
    nativeEvent: { ...lifted, changedTouches: [lifted] },
  });
  expect(press).toHaveBeenCalledTimes(presses);
});
