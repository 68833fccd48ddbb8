import braze from '@braze/react-native-sdk';
import type { MessagingClient, MessagingSettings } from './contract';

export function startOnAndroid({ apiKey, endpoint }: MessagingSettings): MessagingClient {
  braze.initialize(apiKey, endpoint);
  return {
    changeUser: (id) => braze.changeUser(id),
    setPushSubscription: (type) =>
      new Promise((resolve, reject) => {
        braze.setPushNotificationSubscriptionType(type, (error) => (error ? reject(error) : resolve()));
      }),
    flush: () => braze.requestImmediateDataFlush(),
    subscribeToPushes(listener) {
      const subscription = braze.addListener('pushNotificationEvent', listener);
      return () => subscription.remove();
    },
  };
}
