import type { Messaging, MessagingSettings } from './contract';

type Call = [name: string, ...details: unknown[]];

interface FakeMessaging extends Messaging {
  /** The calls of the SDK, in order. */
  calls: Call[];
  push(event: unknown): void;
  reset(): void;
}

const listeners = new Set<(event: unknown) => void>();
const note = (...call: Call) => void messaging.calls.push(call);

export const messaging: FakeMessaging = {
  calls: [],
  push(event) {
    for (const listener of listeners) listener(event);
  },
  reset() {
    messaging.calls = [];
  },
  async start(settings: MessagingSettings) {
    note('start', settings);
    return {
      changeUser: (id) => note('changeUser', id),
      setPushSubscription: async (type) => note('setPushSubscription', type),
      flush: () => note('flush'),
      subscribeToPushes(listener) {
        listeners.add(listener);
        return () => listeners.delete(listener);
      },
    };
  },
};
