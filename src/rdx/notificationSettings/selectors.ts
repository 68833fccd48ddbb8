import type { RootState } from '@/rdx/allReducers';

/** A kind of notification that was never chosen is wanted. */
export const selectIsOrderDeductionNotificationEnabled = ({ notificationSettings }: RootState) =>
  notificationSettings.settingsForSelectedProvider.ORDER_DEDUCTION !== 'NOT_ALLOWED';

export const selectIsNotificationSettingsRequestInitializing = ({ notificationSettings }: RootState) =>
  ['unset', 'waitingInitial'].includes(notificationSettings.settingsForSelectedProviderFetchState);
