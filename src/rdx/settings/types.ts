/** What staff switched on or off; kept across restarts. A preference that was never set reads as off. */
export interface SettingsSliceState {
  enableLongerStartPrepSound?: boolean;
  enableMapSearchByAddress: boolean;
  enableDisplayingPreparationCompletionTimestamp?: boolean;
}
