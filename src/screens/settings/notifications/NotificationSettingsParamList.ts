/** What the notification settings of a group account are opened with. */
export type NotificationSettingsParamList = {
  SettingsNotificationProviderList: undefined;
  SettingsNotificationList: { providerId: number };
};
