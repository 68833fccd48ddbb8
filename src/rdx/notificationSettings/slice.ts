/*
 * Holds the fetch state and the permission levels of one provider's notifications, with the
 * actions that change them and the selectors that read them. An initializing request has to come
 * first, since it sets the provider id with which refreshes, results and edits are compared. A
 * successful fetch then fills the map, and an edit overwrites a single entry in it.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type {
  NotificationSettingPermissionLevel,
  NotificationType,
} from '@/api/contract/enums/DeliveryProviderAppService';
import type { NotificationsSettings } from '@/api/contract/records/notifications';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { RootState } from '@/rdx/allReducers';

/**
 * Each key must equal its value: the type below is taken from the keys, while the state holds
 * these strings.
 */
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

/** The notification settings of the selected provider. A type without an entry has never been changed. */
interface NotificationSettingsSliceState {
  /** The provider whose page was opened last. Actions for other providers are ignored. */
  selectedProviderId?: number;
  settingsForSelectedProviderFetchState: AsyncRequestState;
  settingsForSelectedProvider: Partial<Record<NotificationType, NotificationSettingPermissionLevel>>;
}

/**
 * All three payloads carry the provider id, so that the reducer can tell whose result it is when
 * another provider has been selected meanwhile.
 */
export const fetchNotificationSettingsForProviderAsyncAction = createAsyncAction<
  { providerId: number; isInitializingFetch?: boolean },
  { providerId: number; settings: NotificationsSettings['provider_settings'] },
  { providerId: number; error: unknown }
>('@inAppNotificationsSettings/FETCH_NOTIFICATION_SETTINGS_FOR_PROVIDER');

export const setNotificationSettingAction = createAction<{
  providerId: number;
  notificationType: NotificationType;
  permissionLevel: NotificationSettingPermissionLevel;
}>('@inAppNotificationsSettings/SET_NOTIFICATION_SETTING');

const initialState: NotificationSettingsSliceState = {
  settingsForSelectedProviderFetchState: 'unset',
  settingsForSelectedProvider: {},
};

export const notificationSettingsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(fetchNotificationSettingsForProviderAsyncAction.request, (state, { payload }) => {
      if (payload.isInitializingFetch) {
        // Returning a new object drops the previous provider's entries at once. If 7 was selected
        // and this request is for 9, a response for 7 that comes later fails the id check.
        return {
          selectedProviderId: payload.providerId,
          settingsForSelectedProviderFetchState: 'waitingInitial',
          settingsForSelectedProvider: {},
        };
      }
      if (payload.providerId === state.selectedProviderId) state.settingsForSelectedProviderFetchState = 'waiting';
      return state;
    })
    .addCase(fetchNotificationSettingsForProviderAsyncAction.success, (state, { payload }) => {
      const { providerId, settings } = payload;
      const [provider] = settings;
      // Exactly one entry is accepted; with an empty list or two entries, nothing in the state
      // changes.
      if (providerId !== state.selectedProviderId || !provider || settings.length > 1) return;
      state.settingsForSelectedProviderFetchState = 'success';
      state.settingsForSelectedProvider = Object.fromEntries(
        provider.notification_permission_settings.map((setting) => [
          setting.notification_type,
          setting.permission_level,
        ]),
      );
    })
    .addCase(fetchNotificationSettingsForProviderAsyncAction.failure, (state, { payload }) => {
      // The entries stay, so the last known settings can still be read after a failed refresh.
      if (payload.providerId === state.selectedProviderId) state.settingsForSelectedProviderFetchState = 'failure';
    })
    .addCase(setNotificationSettingAction, (state, { payload }) => {
      if (payload.providerId !== state.selectedProviderId) return;
      // Immer turns this assignment into a new state. The next successful fetch replaces the
      // value.
      state.settingsForSelectedProvider[payload.notificationType] = payload.permissionLevel;
    }),
);

/** Notifications are enabled unless staff have switched them off. */
export const selectIsOrderDeductionNotificationEnabled = ({ notificationSettings }: RootState) =>
  notificationSettings.settingsForSelectedProvider.ORDER_DEDUCTION !== 'NOT_ALLOWED';

/**
 * False during a refresh ('waiting') and after a failure, even if no settings have arrived.
 */
export const selectIsNotificationSettingsRequestInitializing = ({ notificationSettings }: RootState) =>
  ['unset', 'waitingInitial'].includes(notificationSettings.settingsForSelectedProviderFetchState);
