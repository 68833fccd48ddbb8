import type { Action } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import {
  acknowledgeAirAlertAction,
  airAlertCountdownEndedAction,
  airAlertReducer,
  resetAirAlertCountdownStateAction,
  selectDoesAirAlertSystemBlockProviderInactiveReminder,
  selectIsAirAlertCountdownActive,
  selectIsAirAlertOverlayVisible,
  setAirAlertAction,
} from './slice';

const alert = setAirAlertAction({ deactivationActionId: 15, orderCancellationTimestamp: 1_700_004_500 });
const acknowledged = [alert, acknowledgeAirAlertAction()];

const nothing = { isOverlayUp: false, reminderBlocked: false, isCountingDown: false };

test.each<[string, Action[], typeof nothing]>([
  ['no alert', [], nothing],
  ['the overlay is up', [alert], { isOverlayUp: true, reminderBlocked: true, isCountingDown: false }],
  ['staff have acknowledged it', acknowledged, { isOverlayUp: false, reminderBlocked: true, isCountingDown: true }],
  ['the countdown has ended', [...acknowledged, airAlertCountdownEndedAction()], nothing],
  ['the provider is back online', [...acknowledged, resetAirAlertCountdownStateAction()], nothing],
  [
    'the provider is back online, but staff have not acknowledged the alert',
    [alert, resetAirAlertCountdownStateAction()],
    { isOverlayUp: true, reminderBlocked: true, isCountingDown: false },
  ],
])('%s', (_, actions, expected) => {
  const state = { airAlert: actions.reduce(airAlertReducer, airAlertReducer.getInitialState()) } as RootState;
  expect({
    isOverlayUp: selectIsAirAlertOverlayVisible(state),
    reminderBlocked: selectDoesAirAlertSystemBlockProviderInactiveReminder(state),
    isCountingDown: selectIsAirAlertCountdownActive(state),
  }).toEqual(expected);
});
