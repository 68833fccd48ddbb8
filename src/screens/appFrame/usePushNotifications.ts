import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { notifications } from '@/platform/notifications';
import type { Notice } from '@/platform/notifications/contract';
import {
  newPushNotificationTokenAction,
  pushNotificationInteractedAction,
  pushNotificationReceivedAction,
} from '@/rdx/pushNotifications/actions';
import type { ReceivedPushNotification } from '@/rdx/pushNotifications/types';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { Braze } from '@/services/pushNotifications/Braze';

/** A push may carry its data apart from its texts. */
const toPayload = ({ identifier, content, trigger, raw }: Notice): ReceivedPushNotification => ({
  identifier,
  content: content.data === null && trigger?.payload ? { ...content, data: { ...trigger.payload } } : content,
  raw,
});

/** Brings to the store what the device's notifications and the messaging SDK report. */
export const usePushNotifications = () => {
  const dispatch = useDispatch();
  const { appLog } = useAppServices();
  useEffect(() => {
    const subscriptions = [
      notifications.subscribeToTokens((token) => dispatch(newPushNotificationTokenAction({ token }))),
      notifications.subscribeToArrivals((notice) => dispatch(pushNotificationReceivedAction(toPayload(notice)))),
      notifications.subscribeToTaps((notice) => dispatch(pushNotificationInteractedAction(toPayload(notice)))),
      Braze.subscribeToPushes((event) => appLog.brazeNotificationEvent(event)),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [dispatch, appLog]);
};
