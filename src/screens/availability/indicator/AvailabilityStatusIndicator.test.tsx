import { act, screen } from '@testing-library/react-native';
import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { WorkingHours } from '@/api/contract/records/provider';
import { announcePollingResponse } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { renderInApp } from '@/screens/testing/renderInApp';
import { AvailabilityStatusIndicator } from './AvailabilityStatusIndicator';

const SERVER_TIME = 1_800_000_000;
const DAY = 86_400;

const open = (from: number, to: number): WorkingHours => ({
  start_at_minutes_from_midnight: from * 60,
  stop_at_minutes_from_midnight: to === 24 ? 1439 : to * 60,
});

interface Provider {
  /** By weekday; 1 is Monday. */
  hours: Record<number, WorkingHours[]>;
  status?: ProviderActivityStatusForPolling;
  /** In seconds. */
  returnsAfter?: number;
}

/** Renders the pill on a Monday at that time. */
const show = (time: string, { hours, status = 'active', returnsAfter }: Provider) => {
  jest.useFakeTimers({ now: new Date(`2026-07-06T${time}`) });
  const respond = (secondsLater: number) =>
    announcePollingResponse(
      makePollingAnnouncement({
        providerAvailabilityStates: { 42: status },
        currentServerTimestamp: SERVER_TIME + secondsLater,
        scheduledStatusToActiveTimestampMap: returnsAfter ? { 42: SERVER_TIME + returnsAfter } : {},
      }),
    );
  const { store } = renderInApp(<AvailabilityStatusIndicator providerId={42} testId="pill" />, (dispatch) => {
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { schedule: hours })));
    dispatch(respond(0));
  });
  return { store, poll: (secondsLater: number) => act(() => void store.dispatch(respond(secondsLater))) };
};

/** Status, time and icon are separate texts: there is no space between the first two, and the icon is one character. */
const expectPill = (text: string) =>
  expect(screen.getByTestId('pill')).toHaveTextContent(new RegExp(`^${text.replace(' until', 'until')}.$`, 'u'));

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

afterEach(() => jest.useRealTimers());

const day = { 1: [open(9, 17)] };
const joined = { 1: [open(9, 12), open(12, 17)] };
const night = { 1: [open(18, 24)], 2: [open(0, 0.5), open(18, 24)] };

test.each<[string, string, Provider, string]>([
  ['an hour before the end', '16:00:59', { hours: day }, 'Online'],
  ['within the last hour', '16:01:00', { hours: day }, 'Online until 17:00'],
  ['in the last minute, which still counts as open', '17:00:59', { hours: day }, 'Online until 17:00'],
  ['after closing time, without another working day', '17:01:00', { hours: day }, 'Online'],
  ['before the first minute', '08:59:59', { hours: day }, 'Not working until 09:00'],
  [
    'after closing time, with a day off before the next hours',
    '17:01:00',
    { hours: { 1: [open(9, 17)], 3: [open(9, 17)] } },
    'Not working until Wednesday',
  ],
  ['adjacent hours are one period', '11:30:00', { hours: joined }, 'Online'],
  ['adjacent hours across midnight, too', '23:45:00', { hours: night }, 'Online until 00:30'],
  [
    'busy for a set time, whatever the working hours',
    '16:30:00',
    { hours: day, status: 'busy', returnsAfter: 900 },
    'Busy until 16:45',
  ],
  ['busy without an end', '16:30:00', { hours: day, status: 'busy' }, 'Busy'],
  [
    'offline for a second less than a day',
    '12:00:00',
    { hours: day, status: 'inactive', returnsAfter: DAY - 1 },
    'Offline until 11:59',
  ],
  ['offline for a day', '12:00:00', { hours: day, status: 'inactive', returnsAfter: DAY }, 'Offline until Tuesday'],
  ['online already, with a scheduled return', '12:00:00', { hours: day, returnsAfter: 900 }, 'Online'],
  ['still onboarding', '12:00:00', { hours: day, status: 'onboarding' }, 'Offline'],
])('%s (%s)', (_, time, provider, expected) => {
  show(time, provider);
  expectPill(expected);
});

test('the pill updates as time passes, without new data', () => {
  show('16:00:30', { hours: { 1: [open(9, 17), open(18, 20)] } });
  expectPill('Online');
  pass(60);
  expectPill('Online until 17:00');
  pass(3600);
  expectPill('Not working until 18:00');
  pass(3571);
  expectPill('Online');
});

test('the time of return does not drift, with or without poll responses, and its timer is not restarted', () => {
  const { store, poll } = show('12:00:00', { hours: day, status: 'busy', returnsAfter: 1800 });
  const setTimer = jest.spyOn(globalThis, 'setTimeout');
  for (const seconds of [5, 10, 15]) {
    pass(5);
    poll(seconds - 1);
  }
  pass(600);
  act(() => void store.dispatch({ type: 'anything' }));
  expectPill('Busy until 12:30');
  expect(setTimer).not.toHaveBeenCalled();
});
