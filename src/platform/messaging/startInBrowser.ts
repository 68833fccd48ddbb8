import { changeUser, getUser, initialize, openSession, requestImmediateDataFlush } from '@braze/web-sdk';
import type { MessagingClient, MessagingSettings } from './contract';

export function startInBrowser({ apiKey, endpoint }: MessagingSettings): MessagingClient {
  // Pushes would need the SDK's own service worker.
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
