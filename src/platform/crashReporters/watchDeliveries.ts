import * as Sentry from '@sentry/react-native';
import { randomness } from '../randomness';

/** A report with log files is large, and some lines are slow. */
const LONGEST_DELIVERY = 60_000;

type Delivery = PromiseLike<{ statusCode?: number }>;

/** Tells how the delivery of a report ends. The SDK keeps that to itself, but its transport knows. */
export const watchDeliveries = () => {
  const awaited = new Map<unknown, (delivery: Delivery) => void>();
  const transport = Sentry.getClient()?.getTransport();
  const send = transport?.send.bind(transport);
  if (transport && send) {
    transport.send = (envelope) => {
      const delivery = send(envelope);
      const [header] = envelope;
      if ('event_id' in header) awaited.get(header.event_id)?.(delivery);
      return delivery;
    };
  }
  return (id: string) => {
    let timer: ReturnType<typeof setTimeout>;
    const delivery = new Promise<{ statusCode?: number }>((resolve, reject) => {
      timer = setTimeout(() => reject(new Error('Sentry did not take the report in time')), LONGEST_DELIVERY);
      awaited.set(id, (sent) => sent.then(resolve, reject));
    });
    return delivery.finally(() => {
      clearTimeout(timer);
      awaited.delete(id);
    });
  };
};

export const makeEventId = () =>
  [...randomness.getRandomBytes(16)].map((byte) => byte.toString(16).padStart(2, '0')).join('');
