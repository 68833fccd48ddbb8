import { Settings } from 'luxon';
import { fetchOrderDetailsForOrderHistoryPageAction, fetchOrderHistoryPagesForTimeWindowAction } from './actions';
import { orderHistoryReducer } from './reducer';
import type { HistoricOrder, OrderHistorySliceState, PageFetchContext } from './types';
import {
  findOrderHistoryPageTimeWindowForTimestamp,
  getFullDayTimeWindowUpTo,
  getNextNewerTimeWindow,
  getStartOfDaySeconds,
} from './types/timeWindows';

const providerId = 42;
const pages = fetchOrderHistoryPagesForTimeWindowAction;
const details = fetchOrderDetailsForOrderHistoryPageAction;

type Bounds = [start: number, end: number];

const empty = orderHistoryReducer(undefined, { type: '' });

const addWindow = (slice: OrderHistorySliceState, earlierTimestamp: number, bounds: Bounds[], isNewer = false) => {
  const context: PageFetchContext = isNewer ? 'populateNewerPages' : 'populateOlderPages';
  const answer = {
    pages: bounds.map(([start, end]) => ({ start, end })),
    providerId,
    timeWindow: { earlierTimestamp, laterTimestamp: earlierTimestamp + 100 },
    context,
  };
  return orderHistoryReducer({ ...slice, currentProviderId: providerId }, pages.success(answer));
};

/** `days` has the day of each order id. */
const addDetails = (slice: OrderHistorySliceState, [start, end]: Bounds, days: Record<number, number>) => {
  const orders = Object.entries(days).map(
    ([id, dayStartTimestamp]) => ({ order_id: Number(id), dayStartTimestamp }) as HistoricOrder,
  );
  return orderHistoryReducer(slice, details.success({ start, end, orders, providerId, context: 'populateOlderPages' }));
};

/** Returns the entries of the list, with headers such as "d3". */
const read = ({ orderIdsAndHeaders }: OrderHistorySliceState) =>
  orderIdsAndHeaders.map((entry) => (typeof entry === 'number' ? entry : `d${entry.dayStartTimestamp}`)).join(' ');

describe('the list', () => {
  const newest: Bounds = [9, 6];
  const middle: Bounds = [6, 3];
  const oldest: Bounds = [3, 0];
  const days = new Map<Bounds, Record<number, number>>([
    [newest, { 7: 5, 9: 5, 8: 5 }],
    [middle, { 6: 5, 5: 4, 4: 4 }],
    [oldest, { 3: 4, 2: 3, 1: 3 }],
  ]);
  const window = addWindow(empty, 1000, [oldest, newest, middle]);
  const addAll = (...order: Bounds[]) =>
    order.reduce((slice, page) => addDetails(slice, page, days.get(page) ?? {}), window);

  it.each([
    [[newest, middle, oldest]],
    [[newest, oldest, middle]],
    [[middle, newest, oldest]],
    [[middle, oldest, newest]],
    [[oldest, newest, middle]],
    [[oldest, middle, newest]],
  ])('has each order under its day, whatever the order of the pages', (order) => {
    expect(read(addAll(...order))).toBe('d5 9 8 7 6 d4 5 4 3 d3 2 1');
  });

  it('begins without a header while newer orders of the day may follow', () => {
    expect(read(addAll(middle))).toBe('6 d4 5 4');
    expect(read(addDetails(addAll(middle), newest, {}))).toBe('d5 6 d4 5 4');
    expect(read(addDetails(addAll(middle), newest, { 7: 6 }))).toBe('d6 7 d5 6 d4 5 4');
  });

  it('shows an order of two windows once, and does not fetch a page without other orders again', () => {
    const shared: Bounds = [1, 0];
    const next = addWindow(addAll(newest, middle, oldest), 900, [shared, [0, -3]]);
    const fetched = addDetails(addDetails(next, shared, { 1: 3 }), [0, -3], { 0: 3, [-1]: 2 });
    expect(read(fetched)).toBe('d5 9 8 7 6 d4 5 4 3 d3 2 1 0 d2 -1');
    expect(fetched.pages.every((page) => !page.isEmptyTimeWindow && page.haveDetailsBeenFetched)).toBe(true);
  });

  it('adds a window only once', () => {
    const again = addWindow(addWindow(window, 1000, [newest]), 1000, [newest], true);
    expect(again.pages).toBe(window.pages);
  });
});

describe('time windows', () => {
  beforeAll(() => {
    Settings.defaultZone = 'Europe/Tallinn';
  });
  afterAll(() => {
    Settings.defaultZone = 'system';
  });

  const at = (text: string) => Date.parse(text) / 1000;

  // Clocks in Tallinn go forward on 29 March 2026 and back on 25 October.
  it.each([
    ['2026-07-08T10:00+03:00', '2026-07-01T23:59:59+03:00', '2026-07-08T23:59:59+03:00'],
    ['2026-04-01T10:00+03:00', '2026-03-25T23:59:59+02:00', '2026-04-01T23:59:59+03:00'],
    ['2026-10-26T00:00+02:00', '2026-10-19T23:59:59+03:00', '2026-10-26T23:59:59+02:00'],
  ])('contain whole calendar days up to %s', (moment, earlier, later) => {
    const timeWindow = { earlierTimestamp: at(earlier), laterTimestamp: at(later) };
    expect(getFullDayTimeWindowUpTo(at(moment), 7)).toEqual(timeWindow);
  });

  it('start each day once, also where clocks go back to midnight', () => {
    const { defaultZone } = Settings;
    Settings.defaultZone = 'Atlantic/Azores';
    const moments = ['2026-10-25T00:30+00:00', '2026-10-25T00:30-01:00', '2026-10-25T12:00-01:00'];
    const starts = moments.map((moment) => getStartOfDaySeconds(at(moment)));
    const { laterTimestamp } = getFullDayTimeWindowUpTo(at('2026-10-24T12:00+00:00'), 0);
    Settings.defaultZone = defaultZone;
    expect([...new Set(starts), laterTimestamp + 1]).toEqual(Array(2).fill(at('2026-10-25T00:00+00:00')));
  });

  it('end with their last day, also where the day after it has no last hour', () => {
    const { defaultZone } = Settings;
    Settings.defaultZone = 'America/Nuuk';
    const { laterTimestamp } = getFullDayTimeWindowUpTo(at('2026-03-27T23:30-02:00'), 7);
    Settings.defaultZone = defaultZone;
    expect(laterTimestamp).toBe(at('2026-03-27T23:59:59-02:00'));
  });

  it('continue with the next eight days', () => {
    const timeWindow = getFullDayTimeWindowUpTo(at('2026-03-27T10:00+02:00'), 7);
    expect(getNextNewerTimeWindow(timeWindow)).toEqual({
      earlierTimestamp: at('2026-03-28T00:00+02:00'),
      laterTimestamp: at('2026-04-04T23:59:59+03:00'),
    });
  });

  const find = (created: number) =>
    findOrderHistoryPageTimeWindowForTimestamp(created, getFullDayTimeWindowUpTo(at('2026-04-08T10:00+03:00'), 7), 7);
  it.each([
    ['today', '2026-04-08T23:59:59+03:00', '2026-04-08'],
    ['on the border between two', '2026-04-01T23:59:59+03:00', '2026-04-08'],
    ['a second before it', '2026-04-01T23:59:58+03:00', '2026-04-01'],
    ['before the clock change', '2026-03-25T00:00+02:00', '2026-03-25'],
    ['months ago', '2026-01-15T12:00+02:00', '2026-01-21'],
  ])('are found for an order created %s', (_case, created, lastDay) => {
    expect(find(at(created))).toEqual(getFullDayTimeWindowUpTo(at(`${lastDay}T12:00+02:00`), 7));
  });

  it.each([at('2026-04-09T00:00+03:00'), 0, -1, Number.NaN, Number.POSITIVE_INFINITY])(
    'are not found for %d',
    (created) => expect(find(created)).toBeUndefined(),
  );
});
