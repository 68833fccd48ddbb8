import * as Sentry from '@sentry/react-native';
import { randomness } from '../randomness';
import type { SentryClient, SentrySettings } from './contract';

/** A report with log files is large, and some lines are slow. */
const LONGEST_DELIVERY = 60_000;

type Delivery = PromiseLike<{ statusCode?: number }>;

/** Tells how the delivery of a report ends. The SDK keeps that to itself, but its transport knows. */
const watchDeliveries = () => {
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

const makeEventId = () => [...randomness.getRandomBytes(16)].map((byte) => byte.toString(16).padStart(2, '0')).join('');

/** The SDK serves both targets. Loading this file loads it, so it is imported only when it is to start. */
export const startSentry = ({ mask, ...settings }: SentrySettings): SentryClient => {
  const masked = <Value>(value: Value) => mask(value) as Value;
  Sentry.init({
    ...settings,
    beforeBreadcrumb: (breadcrumb) => masked(breadcrumb),
    // Only what holds texts; the rest of an event is the SDK's own machinery.
    beforeSend: (event) => ({
      ...event,
      message: masked(event.message),
      exception: masked(event.exception),
      request: masked(event.request),
      extra: masked(event.extra),
    }),
  });
  const getDelivery = watchDeliveries();
  const isNative = Sentry.getClient<Sentry.ReactNativeClient>()?.getOptions().enableNative === true;
  return {
    addBreadcrumb: (breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
    captureException: (error, extra) => void Sentry.captureException(error, { extra }),
    captureMessage: (message, extra) => Sentry.captureMessage(message, { extra }),
    async sendFeedback(feedback, attachments) {
      const event_id = makeEventId();
      const delivery = getDelivery(event_id);
      Sentry.captureFeedback({ ...feedback, message: masked(feedback.message) }, { attachments, event_id });
      const { statusCode = 0 } = await delivery;
      // The native SDK tells no status: it tries until the report is through.
      if (!isNative && (statusCode < 200 || statusCode > 299)) {
        throw new Error(`Sentry did not take the report (status ${statusCode || 'unknown'})`);
      }
    },
    nativeCrash() {
      if (!isNative) throw new Error('Nothing native runs here that could crash');
      Sentry.nativeCrash();
    },
    setUser: (user) => Sentry.setUser(user),
    setTags: (tags) => Sentry.getGlobalScope().setTags(tags),
  };
};
