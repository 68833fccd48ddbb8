import type { RootState } from '@/rdx/allReducers';

export const selectNotificationSettings = ({ notificationSettings }: RootState) =>
  notificationSettings.settingsForSelectedProvider;

export const selectNotificationSettingsFetchState = ({ notificationSettings }: RootState) =>
  notificationSettings.settingsForSelectedProviderFetchState;
