export interface MessagingSettings {
  apiKey: string;
  /** The host of the SDK's service. */
  endpoint: string;
}

export type SubscriptionType = 'optedin' | 'unsubscribed';

export interface MessagingClient {
  changeUser(id: string): void;
  /** Ends when the SDK has taken it. */
  setPushSubscription(type: SubscriptionType): Promise<void>;
  /** Sends at once what the SDK has gathered. */
  flush(): void;
  subscribeToPushes(listener: (event: unknown) => void): () => void;
}

/** The customer-messaging SDK. It is loaded when it is started, and never otherwise. */
export interface Messaging {
  start(settings: MessagingSettings): Promise<MessagingClient>;
}
