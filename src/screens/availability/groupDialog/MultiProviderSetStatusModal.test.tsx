/*
 * Drives the group dialog through the rendered app with fake timers: it opens the list, taps
 * through to a status and feeds in polling responses. The tests check the order of the rows, the
 * scroll to the changed provider and when the list comes back.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { announcePollingResponse } from '@/rdx/order/actions';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { getProviderInfosAsyncAction, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { renderInApp } from '@/screens/testing/renderInApp';
import { MultiProviderSetStatusModal } from './MultiProviderSetStatusModal';

/**
 * Ids 1 to 8 in ascending order, the order expected when the list first opens.
 */
const kitchens = [1, 2, 3, 4, 5, 6, 7, 8].map((id) => `Kitchen ${id}`);

/** Time for a dialog to open and to accept touches. */
const passTime = () => {
  // Two steps, because a timer that is set by an update at the end of the first `act` only runs in
  // the second.
  act(() => jest.advanceTimersByTime(300));
  act(() => jest.advanceTimersByTime(300));
};
const tap = (text: string | RegExp) => {
  fireEvent.press(screen.getByText(text));
  passTime();
};
/**
 * Strips the emoji prefix so that rows compare as plain names. A closed list gives an empty array.
 */
const getRows = () => screen.queryAllByText(/Kitchen/).map(({ children }) => String(children).replace('🍕 ', ''));

const openList = () => {
  let dialog: ModalRef | undefined;
  // `useModalRef` is a hook and needs a component; the variable outside carries its ref to the
  // test.
  const Opener = () => {
    dialog = useModalRef();
    return <MultiProviderSetStatusModal modalRef={dialog} />;
  };
  const { store } = renderInApp(<Opener />, (dispatch) => {
    dispatch(setAppContentOrientationAction({ orientation: 'landscape' }));
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([1, 2, 3, 4, 5, 6, 7, 8])));
  });
  const open = () => {
    act(() => dialog?.open());
    passTime();
  };
  open();
  return { store, open };
};

beforeEach(() => jest.useFakeTimers());
// Also puts back the real `scrollToIndex`, which the first test replaces.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('after a change the list scrolls to that provider, and is sorted again only when staff open it anew', () => {
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToIndex').mockReturnValue(undefined);
  const { store, open } = openList();
  expect(getRows()).toEqual(kitchens);
  for (const text of [/Kitchen 8/, 'Offline', 'For 30 min']) tap(text);
  // The array must match in length too, so this proves a single request; 30 minutes are 1800
  // seconds.
  expect(store.actions.filter(updateProviderAvailabilityAsyncAction.request.match)).toMatchObject([
    { payload: { providerId: 8, providerStatusTransitionToActiveAfterSeconds: 1800 } },
  ]);

  // The test renderer does no layout, so the event that starts the scroll timer is fired by hand.
  fireEvent(screen.UNSAFE_getByType(FlatList), 'layout', { nativeEvent: { layout: { width: 300, height: 200 } } });
  passTime();
  // Kitchen 8 is the eighth row, hence index 7.
  expect(scroll.mock.calls).toEqual([[{ index: 7, viewPosition: 0.5 }]]);

  // The status change alone must not move the row; only `open` below records new positions.
  const response = makePollingAnnouncement({ providerAvailabilityStates: { 8: 'inactive' } });
  act(() => void store.dispatch(announcePollingResponse(response)));
  expect(getRows()).toEqual(kitchens);
  open();
  expect(getRows()[0]).toBe('Kitchen 8');
});

test('the list reopens when staff close the status dialog, but not after a refused change', () => {
  const { store } = openList();
  tap(/Kitchen 3/);
  fireEvent.press(screen.getByLabelText('Close'));
  passTime();
  expect(getRows()).toEqual(kitchens);

  // With this provider now `hidden`, the same kind of taps must leave the list closed.
  const response = makePollingAnnouncement({ providerAvailabilityStates: { 3: 'hidden' } });
  act(() => void store.dispatch(announcePollingResponse(response)));
  for (const text of [/Kitchen 3/, 'Busy', 'For 15 min']) tap(text);
  expect(getRows()).toEqual([]);
});
