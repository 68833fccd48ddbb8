import type { Messaging } from './contract';

export const messaging: Messaging = {
  start: async (settings) => (await import('./startOnAndroid')).startOnAndroid(settings),
};
