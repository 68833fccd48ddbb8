import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { touchables } from '.';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

type Control = 'first' | 'next' | 'waiting' | 'tick';
/** What the finger meets, how many ms after the last tap, and how far from the first one. */
type Tap = [Control, number, number?];

test.each<[string, Tap[], Control[]]>([
  [
    'one button as often as it is tapped',
    [
      ['first', 0],
      ['first', 80],
      ['first', 500],
    ],
    ['first', 'first', 'first'],
  ],
  [
    'what comes up under a finger that taps on',
    [
      ['first', 0],
      ['next', 500],
      ['next', 500],
      ['next', 650],
    ],
    ['first'],
  ],
  [
    'what is tapped after a pause',
    [
      ['first', 0],
      ['next', 800],
    ],
    ['first', 'next'],
  ],
  [
    'what stands elsewhere',
    [
      ['first', 0],
      ['next', 150, 60],
      ['first', 150],
    ],
    ['first', 'next', 'first'],
  ],
  [
    'what comes up where a button waited',
    [
      ['waiting', 0],
      ['next', 500],
    ],
    [],
  ],
  [
    'what stands beside a tick',
    [
      ['tick', 0],
      ['next', 150, 30],
    ],
    ['tick', 'next'],
  ],
])('quick taps reach %s', (_, taps, expected) => {
  const heard: Control[] = [];
  render(
    <View>
      {(['first', 'next', 'waiting', 'tick'] as const).map((name) => (
        <touchables.withoutFeedback
          key={name}
          testID={name}
          role={name === 'tick' ? 'checkbox' : 'button'}
          disabled={name === 'waiting'}
          onPress={() => heard.push(name)}
        />
      ))}
    </View>,
  );
  act(() => jest.advanceTimersByTime(1000));
  for (const [control, pause, distance = 0] of taps) {
    act(() => jest.advanceTimersByTime(pause));
    const spot = { pageX: 100, pageY: 100 + distance };
    const target = screen.getByTestId(control);
    target.props.onTouchStart?.({ nativeEvent: { changedTouches: [spot] } });
    fireEvent.press(target, { nativeEvent: spot });
  }
  expect(heard).toEqual(expected);
});

test('keys and screen readers, which have no spot, reach every button', () => {
  const press = jest.fn();
  render(<touchables.withoutFeedback testID="button" onPress={press} />);
  const button = screen.getByTestId('button');
  for (const event of [{ nativeEvent: { pageX: 0, pageY: 0, detail: 0 } }, { nativeEvent: {} }, {}, undefined]) {
    fireEvent.press(button, event);
  }
  expect(press).toHaveBeenCalledTimes(4);
});
