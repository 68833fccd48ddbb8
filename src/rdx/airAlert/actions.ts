import { createAction } from '@reduxjs/toolkit';

export const setAirAlertAction = createAction<{ deactivationActionId: number; orderCancellationTimestamp: number }>(
  '@airAlert/SET_ACTIVE_ALERT',
);
/** Staff tapped the overlay; it stays until the platform was told. */
export const dismissAirAlertDialogAction = createAction('@airAlert/DISMISS_DIALOG');
export const acknowledgeAirAlertAction = createAction('@airAlert/ACKNOWLEDGE_ALERT');
export const airAlertCountdownEndedAction = createAction('@airAlert/COUNTDOWN_ENDED');
export const resetAirAlertCountdownStateAction = createAction('@airAlert/RESET_COUNTDOWN_STATE');
