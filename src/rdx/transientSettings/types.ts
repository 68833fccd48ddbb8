import type { SettingsRoute } from '@/rdx/navigation/routes';

export interface TransientSettingsSliceState {
  /** The settings entry chosen last. */
  selectedSetting?: SettingsRoute;
}
