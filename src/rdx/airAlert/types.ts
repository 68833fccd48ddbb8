export interface AirAlertSliceState {
  /** The deactivation whose overlay is up and waits for staff. */
  activeAirAlertId: number | null;
  /** When orders that are not ready will be cancelled, in Unix seconds. */
  orderCancellationTimestamp: number | null;
  isCountdownRunning: boolean;
  isAirAlertModalDismissed: boolean;
}
