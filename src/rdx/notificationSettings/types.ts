import type {
  NotificationSettingPermissionLevel,
  NotificationType,
} from '@/api/contract/enums/DeliveryProviderAppService';

export const AsyncRequestState = {
  unset: 'unset',
  /** No settings are known yet. */
  waitingInitial: 'waitingInitial',
  /** The settings shown are the last known ones. */
  waiting: 'waiting',
  success: 'success',
  failure: 'failure',
} as const;
export type AsyncRequestState = keyof typeof AsyncRequestState;

/** Which notifications the selected provider wants; a type that is absent was never chosen. */
export interface NotificationSettingsSliceState {
  /** Whose page was opened last. What concerns another provider is left out. */
  selectedProviderId?: number;
  settingsForSelectedProviderFetchState: AsyncRequestState;
  settingsForSelectedProvider: Partial<Record<NotificationType, NotificationSettingPermissionLevel>>;
}
