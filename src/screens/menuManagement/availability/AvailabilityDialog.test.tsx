/*
 * Tests that the dialog delays and merges choices, and ignores items missing from the menu. `open`
 * renders it with a store that holds a single dish, and the tests then move a fake clock and look
 * at the update requests among the dispatched actions.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { runInChunks } from '@/foundation/runInChunks';
import { getMenuAsyncAction, updateMenuItemAvailabilityAsyncAction } from '@/rdx/menuManagement/actions';
import { category, dish, hidden } from '@/rdx/menuManagement/testing/menu';
import { normalizeData } from '@/rdx/menuManagement/types/normalizeData';
import { renderInApp } from '@/screens/testing/renderInApp';
import { AvailabilityDialog } from './AvailabilityDialog';

const soup = dish(10, 'Soup', [], hidden);

const open = async (item = soup) => {
  const menu = await runInChunks(normalizeData({ categories: [category(1, 'All', [soup])] }));
  // Switched on only after the menu is ready, so that awaiting `runInChunks` cannot hang on a
  // stopped clock, but before rendering, so that the timers of the dialog are fake.
  jest.useFakeTimers();
  const onChosen = jest.fn();
  const props = { item, providerId: 42, source: 'Search', onClose: jest.fn(), onChosen } as const;
  const { store, ...view } = renderInApp(<AvailabilityDialog {...props} />, (dispatch) =>
    dispatch(getMenuAsyncAction.success(menu)),
  );
  const sent = () =>
    store.actions
      .filter(updateMenuItemAvailabilityAsyncAction.request.match)
      .map(({ payload }) => payload.newAvailability);
  const wait = (millis: number) => act(() => jest.advanceTimersByTime(millis));
  wait(1);
  return { ...view, sent, wait, onChosen };
};

afterEach(() => jest.useRealTimers());

const isChosen = (name: string) => screen.queryByRole('radio', { name, checked: true }) !== null;

test('only the last of several quick choices is sent, even if the dialog is unmounted before', async () => {
  const { sent, wait, onChosen, unmount } = await open();
  expect(isChosen('Hidden')).toBe(true);
  // This choice is due at 400 ms. The next one at 300 ms cancels it and is due at 700 ms, so
  // nothing is sent at 600 ms, and the last 100 ms after unmounting complete the pause.
  fireEvent.press(screen.getByText('Sold out today'));
  wait(300);
  fireEvent.press(screen.getByText('Available'));
  expect(isChosen('Available')).toBe(true);
  wait(300);
  expect(sent()).toEqual([]);
  unmount();
  wait(100);
  expect(sent()).toEqual(['available']);
  expect(onChosen).toHaveBeenCalledWith(10);
});

// The store knows only dish 10, so dish 11 has no stored data and the choice is dropped before a
// timer starts.
test('an item that is no longer in the menu cannot be changed', async () => {
  const { sent, wait } = await open(dish(11, 'Bread'));
  fireEvent.press(screen.getByText('Hidden'));
  wait(1000);
  expect([sent(), isChosen('Hidden')]).toEqual([[], false]);
});
