/*
 * Tracks one air alert from its arrival to the end of its countdown. Setting an alert fills all
 * four fields at once and shows the overlay. Acknowledging it clears the id, which hides the
 * overlay and lets the countdown show until it ends or is reset. The selectors derive both
 * displays from these fields, and the two are never on together, because the id is cleared in the
 * same step that marks the modal as dismissed.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { cleanupStoreAction } from '@/rdx/system/slice';

interface AirAlertSliceState {
  /** The id of the deactivation whose overlay is visible. */
  activeAirAlertId: number | null;
  /** When orders that are not ready will be cancelled, in Unix seconds. */
  orderCancellationTimestamp: number | null;
  isCountdownRunning: boolean;
  isAirAlertModalDismissed: boolean;
}

export const setAirAlertAction = createAction<{ deactivationActionId: number; orderCancellationTimestamp: number }>(
  '@airAlert/SET_ACTIVE_ALERT',
);
/** Staff have tapped the overlay. It stays until the platform is informed. */
export const dismissAirAlertDialogAction = createAction('@airAlert/DISMISS_DIALOG');
export const acknowledgeAirAlertAction = createAction('@airAlert/ACKNOWLEDGE_ALERT');
export const airAlertCountdownEndedAction = createAction('@airAlert/COUNTDOWN_ENDED');
export const resetAirAlertCountdownStateAction = createAction('@airAlert/RESET_COUNTDOWN_STATE');

/**
 * Leaves out `activeAirAlertId`, so a reset during a visible overlay clears the countdown but
 * keeps the overlay.
 */
const noCountdown = { orderCancellationTimestamp: null, isCountdownRunning: false, isAirAlertModalDismissed: false };

const initialState: AirAlertSliceState = { activeAirAlertId: null, ...noCountdown };

export const airAlertReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setAirAlertAction, (_, { payload }) => ({
      activeAirAlertId: payload.deactivationActionId,
      orderCancellationTimestamp: payload.orderCancellationTimestamp,
      isCountdownRunning: true,
      isAirAlertModalDismissed: false,
    }))
    .addCase(acknowledgeAirAlertAction, (state) => {
      state.activeAirAlertId = null;
      state.isAirAlertModalDismissed = true;
    })
    .addCase(airAlertCountdownEndedAction, (state) => {
      // The timestamp stays in the state; the flag alone turns the countdown off.
      state.isCountdownRunning = false;
    })
    .addCase(resetAirAlertCountdownStateAction, (state) => {
      Object.assign(state, noCountdown);
    })
    .addCase(cleanupStoreAction, () => initialState),
);

export const selectActiveAirAlertId = ({ airAlert }: RootState) => airAlert.activeAirAlertId;

export const selectAirAlertOrderCancellationTimestamp = ({ airAlert }: RootState) =>
  airAlert.orderCancellationTimestamp;

export const selectIsAirAlertOverlayVisible = (state: RootState) => selectActiveAirAlertId(state) !== null;

/**
 * For an alert with timestamp 1000 this is false while the overlay is up, true once it is
 * acknowledged, and false again when the countdown ends. An acknowledgement without an alert
 * doesn't turn it on, because the timestamp is still null.
 */
export const selectIsAirAlertCountdownActive = ({ airAlert }: RootState) =>
  airAlert.isAirAlertModalDismissed && airAlert.orderCancellationTimestamp !== null && airAlert.isCountdownRunning;

/**
 * There is no gap between the two conditions: the acknowledgement ends the first and starts the
 * second in one state change.
 */
export const selectDoesAirAlertSystemBlockProviderInactiveReminder = (state: RootState) =>
  selectIsAirAlertOverlayVisible(state) || selectIsAirAlertCountdownActive(state);
