import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { notifications } from '@/platform/notifications';
import type { Notice } from '@/platform/notifications/contract';
import type { ReceivedPushNotification } from '@/rdx/pushNotifications/slice';
import {
  newPushNotificationTokenAction,
  pushNotificationInteractedAction,
  pushNotificationReceivedAction,
} from '@/rdx/pushNotifications/slice';
import { selectCurrentAuthState } from '@/rdx/transientSession/slice';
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
      Braze.subscribeToPushes((event) => appLog.brazeNotificationEvent(event)),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [dispatch, appLog]);

  // A tap may start the app. Where it leads to is there only when the orders are; until then the device keeps it.
  const canFollow = useSelector(selectCurrentAuthState) === 'ready';
  useEffect(() => {
    if (!canFollow) return;
    return notifications.subscribeToTaps((notice) => dispatch(pushNotificationInteractedAction(toPayload(notice))));
  }, [dispatch, canFollow]);
};
