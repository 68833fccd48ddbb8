import { combineEpics } from '@/foundation/effects/combineEpics';
import { setBrazeUserIdentifierOnLoginEpic, unsubscribeFromBrazeEpic } from './brazeEpics';
import { clearAllPushNotificationsEpic, sendLocalPushNotificationEpic } from './localNoticeEpics';
import { pushNotificationInteractedEpic, pushNotificationReceivedEpic } from './pushEpics';
import { onNewPushNotificationTokenEpic, sendPushNotificationTokenEpic } from './tokenEpics';

export const pushNotificationEpics = combineEpics(
  clearAllPushNotificationsEpic,
  sendLocalPushNotificationEpic,
  sendPushNotificationTokenEpic,
  pushNotificationReceivedEpic,
  pushNotificationInteractedEpic,
  onNewPushNotificationTokenEpic,
  setBrazeUserIdentifierOnLoginEpic,
  unsubscribeFromBrazeEpic,
);
