import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import { providerInfo } from '@/api/contract/records/provider';
import { invalid, repair } from '@/api/contract/schema';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { announcePollingResponse } from '@/rdx/order/actions';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import {
  fetchProviderInactiveStateReasonsAsyncAction,
  getProviderInfosAsyncAction,
  updateProviderAvailabilityAsyncAction,
} from '@/rdx/provider/actions';
import { makeProviderInfo, makeProviderInfos } from '@/rdx/provider/testing/providers';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { renderInApp } from '@/screens/testing/renderInApp';
import { SingleProviderSetStatusModal } from './SingleProviderSetStatusModal';

interface Provider {
  status?: ProviderActivityStatusForPolling;
  /** The working hours end in half an hour. */
  closesSoon?: boolean;
  is_image_uploaded?: boolean;
}

const CLOSE = 'Close';

/** Time for a dialog to open and to accept touches. */
const passTime = () => {
  act(() => jest.advanceTimersByTime(300));
  act(() => jest.advanceTimersByTime(300));
};

const openStatusDialog = ({ status = 'active', closesSoon = false, ...info }: Provider) => {
  let dialog: ModalRef | undefined;
  const Opener = () => {
    dialog = useModalRef();
    return <SingleProviderSetStatusModal modalRef={dialog} />;
  };
  const stop = closesSoon ? 750 : 1439;
  const { store } = renderInApp(<Opener />, (dispatch) => {
    const schedule = { 1: [{ start_at_minutes_from_midnight: 0, stop_at_minutes_from_midnight: stop }] };
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { schedule, ...info })));
    dispatch(announcePollingResponse(makePollingAnnouncement({ providerAvailabilityStates: { 42: status } })));
    // Makes the app offer its fallback reasons.
    dispatch(fetchProviderInactiveStateReasonsAsyncAction.failure(new Error('offline')));
    dispatch(setAppContentOrientationAction({ orientation: 'landscape' }));
  });
  act(() => dialog?.open());
  passTime();
  return {
    store,
    getRequests: () =>
      store.actions.filter(updateProviderAvailabilityAsyncAction.request.match).map(({ payload }) => payload),
  };
};

/** If title and button of a dialog have the same text, the last match is the button. */
const tap = (name: string) => {
  const target = name === CLOSE ? screen.getByLabelText(name) : screen.getAllByText(name).at(-1);
  if (target) fireEvent.press(target);
  passTime();
};

const offline = { requestedAvailabilityState: 'inactive' };
const offlineFor30 = { ...offline, providerStatusTransitionToActiveAfterSeconds: 1800 };
const busyFor15 = { requestedAvailabilityState: 'busy', providerStatusTransitionToActiveAfterSeconds: 900 };

// Monday noon.
beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-07-06T12:00:00') });
  alertDialog.messages = [];
});
afterEach(() => jest.useRealTimers());

test.each<[Provider, string[], object | undefined]>([
  [{ status: 'busy' }, ['Online', 'Confirm'], { requestedAvailabilityState: 'active' }],
  [{}, ['Busy', 'For 15 min'], busyFor15],
  [{ status: 'busy' }, ['Busy', 'For 15 min'], busyFor15],
  [{}, ['Busy', CLOSE, 'Busy', 'For 15 min'], busyFor15],
  [{}, ['Busy', 'How does Busy mode work?', 'Okay', 'For 15 min'], busyFor15],
  [{}, ['How does Busy mode work?', 'Okay', 'Offline', 'For 30 min'], offlineFor30],
  [{}, ['Offline', 'Indefinitely', 'Menu Changes', 'Go offline'], { ...offline, inactiveReason: 'Menu changes' }],
  [{}, ['Offline', 'Indefinitely', CLOSE, CLOSE, CLOSE], undefined],
  [
    {},
    ['Offline', 'Indefinitely', 'Long term closure', CLOSE, 'Long term closure', 'Closing for holidays', 'Go offline'],
    { ...offline, inactiveReason: 'Closing for holidays' },
  ],
  [{ closesSoon: true }, ['Offline', 'For 30 min', 'Yes, go offline'], offlineFor30],
  [{ closesSoon: true }, ['Offline', 'For 30 min', 'No, stay online'], undefined],
  [
    { closesSoon: true },
    ['Offline', 'Indefinitely', 'Yes, go offline', 'Staff shortage', 'Go offline'],
    { ...offline, inactiveReason: 'Staff shortage' },
  ],
  [{ closesSoon: true, status: 'inactive' }, ['Offline', 'For 30 min'], offlineFor30],
])('%j: %j', (provider, taps, request) => {
  const { getRequests } = openStatusDialog(provider);
  for (const name of taps) tap(name);
  expect(getRequests()).toEqual(request ? [{ providerId: 42, ...request }] : []);
  expect(screen.queryByLabelText(CLOSE)).toBeNull();
});

test('the exit survey sends the reasons in the order in which they were ticked, and the comment', () => {
  const { getRequests } = openStatusDialog({});
  for (const name of ['Offline', 'Indefinitely', 'Long term closure', 'I want to leave Tarv']) tap(name);
  const reasons = ['Not enough orders', 'Permanently closing venue', 'High commission & fees'];
  for (const name of [...reasons, 'Not enough orders', 'Not enough orders']) tap(name);
  fireEvent.changeText(
    screen.getByTestId($tid.components.AvailabilityStatus.offlineReasonsModal.otherReasonInput),
    '  ',
  );
  expect(screen.getByText('2/100')).toBeTruthy();
  tap('Go offline');
  const exit_reasons_list = ['Permanently closing venue', 'High commission & fees', 'Not enough orders'];
  const providerExitSurvey = { exit_reasons_list, custom_reason: '  ' };
  expect(getRequests()).toEqual([{ providerId: 42, ...offline, providerExitSurvey }]);
});

test.each([
  ['Busy', { inactive_mode_in_minutes: [30] }],
  ['Offline', { busy_mode_in_minutes: [15] }],
])(
  '"%s" offers no durations when the platform sends only those of the other status',
  (status, provider_status_scheduling_time_values) => {
    const repaired = repair(providerInfo, { ...makeProviderInfo(), provider_status_scheduling_time_values });
    if (repaired === invalid) throw new Error('The provider info cannot be used');
    openStatusDialog(repaired);
    tap(status);
    expect([screen.queryAllByText('Online'), screen.queryAllByText(/^For /)]).toEqual([[], []]);
    tap(CLOSE);
  },
);

test('two quick taps send one request', () => {
  const { getRequests } = openStatusDialog({});
  tap('Busy');
  const duration = screen.getByText('For 15 min');
  act(() => {
    fireEvent.press(duration);
    fireEvent.press(duration);
  });
  expect(getRequests()).toHaveLength(1);
});

test.each([
  ['Online', 'Confirm', { requestedAvailabilityState: 'active' }],
  ['Busy', 'For 15 min', busyFor15],
])('while an earlier change is pending, "%s" stays open until it can be chosen', (status, button, request) => {
  const { store, getRequests } = openStatusDialog({});
  const earlier = { providerId: 42, requestedAvailabilityState: 'busy' } as const;
  act(() => void store.dispatch(updateProviderAvailabilityAsyncAction.request(earlier)));
  for (const name of [status, button]) tap(name);
  act(() => {
    store.dispatch(announcePollingResponse(makePollingAnnouncement({ providerAvailabilityStates: { 42: 'busy' } })));
    store.dispatch(updateProviderAvailabilityAsyncAction.failure({ providerId: 42, error: null }));
  });
  expect(getRequests()).toEqual([earlier]);
  tap(button);
  expect(getRequests()).toEqual([earlier, { providerId: 42, ...request }]);
});

test.each<[Provider, string]>([
  [{ status: 'onboarding' }, 'Still in onboarding state. Please contact support to get started.'],
  [{ status: 'hidden' }, 'Something went wrong while changing the status'],
  [
    { status: 'hidden', is_image_uploaded: false },
    'No image linked to account. Please contact support to get started.',
  ],
])('%j: staff cannot change the status, and see the reason', (provider, reason) => {
  const { getRequests } = openStatusDialog(provider);
  tap('Online');
  tap('Confirm');
  expect([getRequests(), alertDialog.messages]).toEqual([[], [reason]]);
});
