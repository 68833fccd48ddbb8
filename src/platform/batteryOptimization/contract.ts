export type OptimizationDisablementSuggestionResult = 'ok' | 'canceled' | 'other' | 'not_applicable';

/** Android puts apps to sleep to save power, unless its user exempts them. */
export interface BatteryOptimization {
  isAvailable: boolean;
  isBatteryOptimizationDisabled(): Promise<boolean>;
  suggestDisablingBatteryOptimization(): Promise<OptimizationDisablementSuggestionResult>;
}
