import { config } from '@/config';
import { logger } from '@/foundation/logger';
import { messaging } from '@/platform/messaging';
import type { MessagingClient, SubscriptionType } from '@/platform/messaging/contract';

let starting: Promise<MessagingClient> | undefined;

/** Starts the SDK at its first use. Builds without its key never load it. */
const withClient = async (use: (client: MessagingClient) => void | Promise<void>) => {
  const { apiKey, endpoint } = config.braze;
  if (!apiKey || !endpoint) return;
  try {
    starting ??= messaging.start({ apiKey, endpoint });
    await use(await starting);
  } catch (error) {
    logger.error('The messaging SDK failed', error);
  }
};

/** The customer-messaging SDK, through which the platform sends its pushes. The calls never reject. */
export const Braze = {
  isConfigured: () => Boolean(config.braze.apiKey && config.braze.endpoint),
  authenticate: (userId: string) => withClient((client) => client.changeUser(userId)),
  setSubscriptionType: (type: SubscriptionType) => withClient((client) => client.setPushSubscription(type)),
  logout: (onDone?: () => void) =>
    withClient(async (client) => {
      await client.setPushSubscription('unsubscribed');
      client.flush();
      onDone?.();
    }),
  subscribeToPushes(listener: (event: unknown) => void) {
    let isCancelled = false;
    let unsubscribe = () => {};
    withClient((client) => {
      if (!isCancelled) unsubscribe = client.subscribeToPushes(listener);
    });
    return () => {
      isCancelled = true;
      unsubscribe();
    };
  },
};
