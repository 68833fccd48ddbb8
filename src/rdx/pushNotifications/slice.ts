import { createAction, createReducer } from '@reduxjs/toolkit';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { RootState } from '@/rdx/allReducers';
import { cleanupStoreAction } from '@/rdx/system/slice';

export const PushNotificationType = { KELVANE_PUSH: 'kelvane_push' } as const;
export const PushNotificationCategory = { NOTIFICATION_CENTER: 'notification_center' } as const;

/** The data of a push notification. It comes from outside, so that its content is never certain. */
export type PushData = Record<string, unknown>;

export interface ReceivedPushNotification {
  /** The device's id of the notification, with which it can be dismissed. */
  identifier: string;
  content: { title: string | null; body: string | null; data?: PushData | null };
  /** The notification as the device delivered it, for the log. */
  raw: unknown;
}

interface PushNotificationsSliceState {
  /** True once a device token was received in this run. */
  isConfigured: boolean;
  token?: string;
  isBrazeAuthenticated: boolean;
}

const PushNotificationsActionTypes = {
  SEND_LOCAL_PUSH_NOTIFICATION: '@notification/SEND_LOCAL_PUSH_NOTIFICATION',
  NOTIFICATION_RECEIVED: '@notification/NOTIFICATION_RECEIVED',
  NOTIFICATION_INTERACTED: '@notification/NOTIFICATION_INTERACTED',
  NEW_PUSH_NOTIFICATION_TOKEN: '@notification/NEW_PUSH_NOTIFICATION_TOKEN',
  TRY_TO_SEND_PUSH_NOTIFICATION_TOKEN: '@notification/TRY_TO_SEND_PUSH_NOTIFICATION_TOKEN',
  PUSH_NOTIFICATION_TOKEN_READY: '@notification/PUSH_NOTIFICATION_TOKEN_READY',
  CLEAR_ALL_NOTIFICATIONS: '@notification/CLEAR_ALL_NOTIFICATIONS',
  AUTHENTICATE_BRAZE: '@notification/AUTHENTICATE_BRAZE',
  DEAUTHENTICATE_BRAZE: '@notification/DEAUTHENTICATE_BRAZE',
} as const;

interface LocalNotification {
  titleIntlId: MessageId;
  bodyIntlId: MessageId;
  isBackgroundOnly?: boolean;
}

/** Shows a notification on this device. */
export const sendLocalPushNotificationAction = createAction<LocalNotification>(
  PushNotificationsActionTypes.SEND_LOCAL_PUSH_NOTIFICATION,
);
export const pushNotificationReceivedAction = createAction<ReceivedPushNotification>(
  PushNotificationsActionTypes.NOTIFICATION_RECEIVED,
);
/** Staff have tapped a notification. */
export const pushNotificationInteractedAction = createAction<ReceivedPushNotification>(
  PushNotificationsActionTypes.NOTIFICATION_INTERACTED,
);
export const newPushNotificationTokenAction = createAction<{ token: string }>(
  PushNotificationsActionTypes.NEW_PUSH_NOTIFICATION_TOKEN,
);
export const tryToSendPushNotificationTokenAction = createAction(
  PushNotificationsActionTypes.TRY_TO_SEND_PUSH_NOTIFICATION_TOKEN,
);
/** Starts the reminder to open the app again, every two minutes. Currently never dispatched. */
export const pushNotificationTokenReadyAction = createAction(
  PushNotificationsActionTypes.PUSH_NOTIFICATION_TOKEN_READY,
);
export const clearAllPushNotificationsAction = createAction(PushNotificationsActionTypes.CLEAR_ALL_NOTIFICATIONS);
export const authenticateBrazeSuccessAction = createAction(PushNotificationsActionTypes.AUTHENTICATE_BRAZE);
export const deauthenticateBrazeAction = createAction(PushNotificationsActionTypes.DEAUTHENTICATE_BRAZE);

const initialState: PushNotificationsSliceState = { isConfigured: false, isBrazeAuthenticated: false };

export const pushNotificationsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(newPushNotificationTokenAction, (state, { payload }) => {
      state.isConfigured = true;
      state.token = payload.token;
    })
    .addCase(authenticateBrazeSuccessAction, (state) => {
      state.isBrazeAuthenticated = true;
    })
    .addCase(deauthenticateBrazeAction, (state) => {
      state.isBrazeAuthenticated = false;
    })
    .addCase(cleanupStoreAction, () => initialState),
);

export const selectIsBrazeAuthenticated = ({ pushNotifications }: RootState) => pushNotifications.isBrazeAuthenticated;
