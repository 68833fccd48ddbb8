import type { RootState } from '@/rdx/allReducers';

export const selectActiveAirAlertId = ({ airAlert }: RootState) => airAlert.activeAirAlertId;

export const selectAirAlertOrderCancellationTimestamp = ({ airAlert }: RootState) =>
  airAlert.orderCancellationTimestamp;

export const selectIsAirAlertOverlayVisible = (state: RootState) => selectActiveAirAlertId(state) !== null;

export const selectIsAirAlertCountdownActive = ({ airAlert }: RootState) =>
  airAlert.isAirAlertModalDismissed && airAlert.orderCancellationTimestamp !== null && airAlert.isCountdownRunning;

export const selectDoesAirAlertSystemBlockProviderInactiveReminder = (state: RootState) =>
  selectIsAirAlertOverlayVisible(state) || selectIsAirAlertCountdownActive(state);
