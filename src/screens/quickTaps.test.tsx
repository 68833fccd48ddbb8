import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type PropsWithChildren, type ReactElement, useState } from 'react';
import { useDispatch } from 'react-redux';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { useMount } from '@/foundation/react/useMount';
import { runInChunks } from '@/foundation/runInChunks';
import { touchables } from '@/platform/touchables';
import { fetchLocalesAsyncAction } from '@/rdx/locales/slice';
import { getMenuAsyncAction, updateMenuItemAvailabilityAsyncAction } from '@/rdx/menuManagement/actions';
import { category, dish } from '@/rdx/menuManagement/testing/menu';
import { normalizeData } from '@/rdx/menuManagement/types/normalizeData';
import { announcePollingResponse } from '@/rdx/order/actions';
import { rateOrderCourierAsyncAction } from '@/rdx/orderHistory/actions';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { setPrintingEnabledInSettingsAction } from '@/rdx/printer/slice';
import {
  getProviderInfosAsyncAction,
  haltProviderOperationsAsyncAction,
  setProviderProfileAsyncAction,
  updateProviderAvailabilityAsyncAction,
} from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { requestLogout } from '@/rdx/transientSession/slice';
import { respondToTriggerAction } from '@/rdx/trigger/slice';
import { SingleProviderSetStatusModal } from './availability/statusDialog/SingleProviderSetStatusModal';
import { StatusSuggestion } from './availability/triggeredActions/StatusSuggestion';
import { AvailabilityDialog } from './menuManagement/availability/AvailabilityDialog';
import { useModalRef } from './modals/useModalRef';
import { CourierNegativeFeedbackModal } from './orderHistory/details/CourierNegativeFeedbackModal';
import { CourierRating } from './orderHistory/details/CourierRating';
import { LanguageSelectionLandscape } from './settings/language/LanguageSelection';
import { PrinterSettingsLandscape } from './settings/printer/PrinterSettings';
import { LandscapeProfileScreen } from './settings/profile/Profile';
import { renderInApp } from './testing/renderInApp';

const OPEN = 'Open';

/** Opens a page or dialog in its own place. */
const Opener = ({ children }: PropsWithChildren) => {
  const [isOpen, setIsOpen] = useState(false);
  return isOpen ? (
    children
  ) : (
    <touchables.withoutFeedback role="button" aria-label={OPEN} onPress={() => setIsOpen(true)} />
  );
};

const StatusDialog = () => {
  const dialog = useModalRef();
  useMount(dialog.open);
  return <SingleProviderSetStatusModal modalRef={dialog} />;
};

const texts = { translated_title: 'Busy kitchen?', translated_description: 'Switch to busy?' };
const details = { type: 'STATUS_SUGGESTION', suggested_status: 'busy', ...texts } as const;
const suggestion = <StatusSuggestion trigger={{ actionId: 71, providerId: 42, status: 'EXECUTING', details }} />;

const soup = dish(10, 'Soup');
const soupDialog = (
  <AvailabilityDialog item={soup} providerId={42} source="Search" onClose={jest.fn()} onChosen={jest.fn()} />
);

const rating = { order_id: 500, provider_id: 42, courier_id: 7, rating: { type: 'positive' } } as const;

/** Its dialog asks for details after a press on thumbs down. */
const CourierFeedback = ({ isAsking = false }) => {
  const dispatch = useDispatch();
  const send = () => void dispatch(rateOrderCourierAsyncAction.request(rating));
  return isAsking ? (
    <CourierNegativeFeedbackModal isVisible onClose={jest.fn()} onSubmit={send} />
  ) : (
    <CourierRating currentRating="no_rating" onItemPress={send} />
  );
};

const NOON = new Date('2026-07-06T12:00');
/** In minutes after midnight. In the last hour before, staff have to confirm that they want to go offline. */
const HALF_PAST_TWELVE = 750;

let getMenu: Action;

beforeAll(async () => {
  getMenu = getMenuAsyncAction.success(await runInChunks(normalizeData({ categories: [category(1, 'All', [soup])] })));
  jest.useFakeTimers({ now: NOON });
});
afterAll(() => jest.useRealTimers());

const start = (element: ReactElement, stop_at_minutes_from_midnight: number) => {
  const schedule = { 1: [{ start_at_minutes_from_midnight: 0, stop_at_minutes_from_midnight }] };
  const { store } = renderInApp(element, (dispatch) => {
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { schedule })));
    dispatch(announcePollingResponse(makePollingAnnouncement({ providerAvailabilityStates: { 42: 'active' } })));
    dispatch(getMenu);
    dispatch(setFlagsAction({ enable_emergency_mode_switch: true }));
    dispatch(setAppContentOrientationAction({ orientation: 'landscape' }));
  });
  return store;
};

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** All taps are on the same spot, wherever the controls are on a real screen. */
const tapAfter = (pause: number, name: string) => {
  // A dialog needs two renders to open.
  for (const part of [1, pause - 1]) pass(part);
  const [target] = (['button', 'radio', 'switch'] as const).flatMap((role) => screen.queryAllByRole(role, { name }));
  if (!target) throw new Error(`There is no ${name}`);
  fireEvent.press(target, { nativeEvent: { pageX: 100, pageY: 100 } });
};

/** Long enough to look at the screen. */
const LOOK_MS = 750;
const explain = 'How does Busy mode work?';
const changeStatus = updateProviderAvailabilityAsyncAction.request;

// Add a line for each control that takes effect as soon as it is pressed, and that another tap brings up.
describe.each([
  [700, false],
  [LOOK_MS, true],
])('%d ms after the tap before, a tap has an effect: %p', (pause, expected) => {
  test.each<[string[], string, { match(action: Action): boolean }, ReactElement, number?]>([
    [['Urgent shutdown'], 'Confirm', haltProviderOperationsAsyncAction.request, <StatusDialog />],
    [['Offline'], 'For 30 min', changeStatus, <StatusDialog />],
    [['Offline', 'For 30 min'], 'Yes, go offline', changeStatus, <StatusDialog />, HALF_PAST_TWELVE],
    [['Busy'], 'For 15 min', changeStatus, <StatusDialog />],
    [['Busy', explain, 'Okay'], 'For 15 min', changeStatus, <StatusDialog />],
    [['Activate'], 'For 15 min', changeStatus, suggestion],
    [[explain, 'Okay'], 'Not now', respondToTriggerAction, suggestion],
    [[OPEN], 'Sold out today', updateMenuItemAvailabilityAsyncAction.request, soupDialog],
    [[OPEN], '👍', rateOrderCourierAsyncAction.request, <CourierFeedback />],
    [[OPEN], 'Submit review', rateOrderCourierAsyncAction.request, <CourierFeedback isAsking />],
    [[OPEN], 'Eesti', setProviderProfileAsyncAction.request, <LanguageSelectionLandscape />],
    [[OPEN], 'Enable printer support', setPrintingEnabledInSettingsAction, <PrinterSettingsLandscape />],
    [[OPEN], 'Log out', requestLogout, <LandscapeProfileScreen />],
  ])('%j, "%s"', (before, name, { match }, element, closesAt = 1439) => {
    const { actions, dispatch } = start(before[0] === OPEN ? <Opener>{element}</Opener> : element, closesAt);
    for (const earlier of before) tapAfter(LOOK_MS, earlier);
    // The page for the languages has requested them.
    act(() => void dispatch(fetchLocalesAsyncAction.success({ locales: [{ locale: 'et-EE', name: 'Eesti' }] })));
    tapAfter(pause, name);
    // A dish is only changed when staff have seen their choice.
    pass(500);
    expect(actions.some(match)).toBe(expected);
  });
});
