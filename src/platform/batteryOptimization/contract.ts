export const OptimizationDisablementSuggestionResult = {
  OK: 'ok',
  CANCELED: 'canceled',
  OTHER: 'other',
  NOT_APPLICABLE: 'not_applicable',
} as const;
export type OptimizationDisablementSuggestionResult =
  (typeof OptimizationDisablementSuggestionResult)[keyof typeof OptimizationDisablementSuggestionResult];

/** Android puts apps to sleep to save power, unless its user exempts them. */
export interface BatteryOptimization {
  isAvailable: boolean;
  isBatteryOptimizationDisabled(): Promise<boolean>;
  suggestDisablingBatteryOptimization(): Promise<OptimizationDisablementSuggestionResult>;
}
