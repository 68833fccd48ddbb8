export interface MessagingSettings {
  apiKey: string;
  /** The host of the SDK's service. */
  endpoint: string;
}

export type SubscriptionType = 'optedin' | 'unsubscribed';

export interface MessagingClient {
  changeUser(id: string): void;
  /** Resolves when the SDK has accepted it. */
  setPushSubscription(type: SubscriptionType): Promise<void>;
  /** Sends the data that the SDK has collected, without waiting for its next interval. */
  flush(): void;
  subscribeToPushes(listener: (event: unknown) => void): () => void;
}

/** The customer-messaging SDK. It is only loaded when it is started. */
export interface Messaging {
  start(settings: MessagingSettings): Promise<MessagingClient>;
}
