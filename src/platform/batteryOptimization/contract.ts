export type OptimizationDisablementSuggestionResult = 'ok' | 'canceled' | 'other' | 'not_applicable';

/** To save power, Android suspends apps in the background, unless the user exempts them. */
export interface BatteryOptimization {
  isAvailable: boolean;
  isBatteryOptimizationDisabled(): Promise<boolean>;
  suggestDisablingBatteryOptimization(): Promise<OptimizationDisablementSuggestionResult>;
}
