import { changeUser, getUser, initialize, openSession, requestImmediateDataFlush } from '@braze/web-sdk';
import type { MessagingClient, MessagingSettings } from './contract';

export function startInBrowser({ apiKey, endpoint }: MessagingSettings): MessagingClient {
  // Pushes would need a service worker of the SDK's own.
  const options = { baseUrl: endpoint, manageServiceWorkerExternally: true, disablePushTokenMaintenance: true };
  if (!initialize(apiKey, options)) throw new Error('The messaging SDK does not start');
  openSession();
  return {
    changeUser: (id) => changeUser(id),
    async setPushSubscription(type) {
      getUser()?.setPushNotificationSubscriptionType(type === 'optedin' ? 'opted_in' : type);
    },
    flush: () => requestImmediateDataFlush(),
    subscribeToPushes: () => () => {},
  };
}
