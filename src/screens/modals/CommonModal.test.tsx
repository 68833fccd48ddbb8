import { act, fireEvent, screen } from '@testing-library/react-native';
import { Dimensions, Modal as ModalWindow, StyleSheet, Text } from 'react-native';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { hideProviderInactiveModalAction, showProviderInactiveModalAction } from '@/rdx/provider/actions';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { renderInApp } from '../testing/renderInApp';
import { CommonModal } from './CommonModal';
import { CommonModalOrientationAware } from './CommonModalOrientationAware';
import { type ModalRef, useModalRef } from './useModalRef';

type Orientation = 'landscape' | 'portrait';

/** Time for one modal to close and the next to open. */
const passTime = () => {
  act(() => jest.advanceTimersByTime(300));
  act(() => jest.advanceTimersByTime(300));
};
const shown = () => ['Why?', 'Sure?'].filter((text) => screen.queryByText(text));

/** Opens a modal, and then a second one in its place. */
const openChain = (orientation: Orientation) => {
  const modals = {} as Record<'first' | 'second', ModalRef>;
  const Chain = () => {
    modals.first = useModalRef();
    modals.second = useModalRef();
    return (
      <>
        <CommonModalOrientationAware ref={modals.first.ref} testID="first">
          <Text>Why?</Text>
        </CommonModalOrientationAware>
        <CommonModalOrientationAware ref={modals.second.ref} testID="second" prevModal={modals.first}>
          <Text>Sure?</Text>
        </CommonModalOrientationAware>
      </>
    );
  };
  const { store } = renderInApp(<Chain />, (dispatch) => dispatch(setAppContentOrientationAction({ orientation })));
  act(() => modals.first.open());
  passTime();
  act(() => {
    modals.first.close();
    modals.second.open();
  });
  passTime();
  expect(shown()).toEqual(['Sure?']);
  return { ...modals, store };
};

/** The move event of a finger that touched the screen at 0. */
const moveFinger = (from: number, to: number, time: number) => {
  const before = { startPageX: 0, startPageY: 0, startTimeStamp: 0, previousPageX: 0, previousPageY: from };
  const now = { touchActive: true, previousTimeStamp: 0, currentPageX: 0, currentPageY: to, currentTimeStamp: time };
  const touchHistory = { touchBank: [{ ...before, ...now }], numberActiveTouches: 1, indexOfSingleActiveTouch: 0 };
  return { nativeEvent: { touches: [{}] }, touchHistory: { ...touchHistory, mostRecentTimeStamp: time } };
};

const drag = (distance: number) => {
  const sheet = screen.getByTestId('second').parent?.parent?.props;
  act(() => sheet?.onLayout({ nativeEvent: { layout: { width: 390, height: 300 } } }));
  const begin = moveFinger(0, 30, 50);
  sheet?.onMoveShouldSetResponderCapture(begin);
  expect(sheet?.onMoveShouldSetResponder(begin)).toBe(true);
  sheet?.onResponderGrant(begin);
  sheet?.onResponderMove(moveFinger(30, 30 + distance, 1000));
  act(() => sheet?.onResponderRelease(moveFinger(30 + distance, 30 + distance, 1100)));
};

const callClose = (modal: ModalRef) => act(() => modal.close());
const pressClose = () => fireEvent.press(screen.getByTestId($tid.components.Modal.closeBtn));
const pressEscape = () => fireEvent(screen.UNSAFE_getByType(ModalWindow), 'requestClose');
const pressBackdrop = () => fireEvent.press(screen.getByTestId('second.backdrop'));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[Orientation, string, (second: ModalRef) => void, string[]]>([
  ['landscape', 'its close button', pressClose, ['Why?']],
  ['landscape', 'Escape', pressEscape, ['Why?']],
  ['landscape', 'a call of close()', callClose, []],
  ['portrait', 'its close button', pressClose, ['Why?']],
  ['portrait', 'a press on the backdrop', pressBackdrop, ['Why?']],
  ['portrait', 'Escape', pressEscape, ['Why?']],
  ['portrait', 'a drag down', () => drag(200), []],
  ['portrait', 'a call of close()', callClose, []],
  ['portrait', 'a drag that was too short', () => drag(50), ['Sure?']],
])('in %s, after %s', (orientation, _, close, expected) => {
  const { second } = openChain(orientation);
  close(second);
  passTime();
  expect(shown()).toEqual(expected);
});

test.each<Orientation>(['landscape', 'portrait'])('in %s, a touch in a modal counts as user activity', (held) => {
  const { store } = openChain(held);
  const [window] = screen.UNSAFE_getByType(ModalWindow).findAll(({ type }) => String(type) === 'View');
  if (window) fireEvent(window, 'startShouldSetResponderCapture');
  expect(store.actions.at(-1)).toEqual(notifyUserActivityAction());
});

test('a modal stays open when an alert hides it, and when the tablet is rotated', () => {
  const { second, store } = openChain('landscape');
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  dispatch(showProviderInactiveModalAction());
  expect([shown(), second.isVisible]).toEqual([[], true]);
  dispatch(setAppContentOrientationAction({ orientation: 'portrait' }));
  expect([shown(), second.isBottomSheet]).toEqual([[], true]);
  dispatch(hideProviderInactiveModalAction());
  act(() => jest.advanceTimersByTime(1000));
  expect(shown()).toEqual(['Sure?']);
});

test.each([
  [390, 360],
  [389, 330],
  [360, 330],
  [359, undefined],
])('in a window of width %s, the dialog has width %s', (width, expected) => {
  const window = { width, height: 800, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window, screen: window }));
  renderInApp(<CommonModal isVisible titleIntlId={$tk.global.actions.help} testID="modal" />);
  passTime();
  const [card] = screen.getByTestId('modal').children;
  expect(typeof card === 'object' && StyleSheet.flatten(card.props.style).minWidth).toBe(expected);
});
