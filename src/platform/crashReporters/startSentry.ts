import * as Sentry from '@sentry/react-native';
import { randomness } from '../randomness';
import type { SentryClient, SentrySettings } from './contract';

/** Long, because reports with log files are large and some connections slow. */
const SEND_TIMEOUT_MS = 60_000;

interface SendResult {
  statusCode?: number;
}

/** Returns a function that waits until a report is sent. The SDK doesn't expose that, so its transport is wrapped. */
const watchTransport = () => {
  const awaited = new Map<unknown, (result: PromiseLike<SendResult>) => void>();
  const transport = Sentry.getClient()?.getTransport();
  const send = transport?.send.bind(transport);
  if (transport && send) {
    transport.send = (envelope) => {
      const result = send(envelope);
      const [header] = envelope;
      if ('event_id' in header) awaited.get(header.event_id)?.(result);
      return result;
    };
  }
  return (id: string) => {
    let timer: ReturnType<typeof setTimeout>;
    const result = new Promise<SendResult>((resolve, reject) => {
      timer = setTimeout(() => reject(new Error('Sentry did not take the report in time')), SEND_TIMEOUT_MS);
      awaited.set(id, (sent) => sent.then(resolve, reject));
    });
    return result.finally(() => {
      clearTimeout(timer);
      awaited.delete(id);
    });
  };
};

const makeEventId = () => [...randomness.getRandomBytes(16)].map((byte) => byte.toString(16).padStart(2, '0')).join('');

/** The same SDK serves both targets. Import this file dynamically: it loads the SDK. */
export const startSentry = ({ mask, ...settings }: SentrySettings): SentryClient => {
  const masked = <Value>(value: Value) => mask(value) as Value;
  Sentry.init({
    ...settings,
    beforeBreadcrumb: (breadcrumb) => masked(breadcrumb),
    // Only these members can contain texts of the app.
    beforeSend: (event) => ({
      ...event,
      message: masked(event.message),
      exception: masked(event.exception),
      request: masked(event.request),
      extra: masked(event.extra),
    }),
  });
  const waitForResult = watchTransport();
  const isNative = Sentry.getClient<Sentry.ReactNativeClient>()?.getOptions().enableNative === true;
  return {
    addBreadcrumb: (breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
    captureException: (error, extra) => void Sentry.captureException(error, { extra }),
    captureMessage: (message, extra) => Sentry.captureMessage(message, { extra }),
    async sendFeedback(feedback, attachments) {
      const event_id = makeEventId();
      const result = waitForResult(event_id);
      Sentry.captureFeedback({ ...feedback, message: masked(feedback.message) }, { attachments, event_id });
      const { statusCode = 0 } = await result;
      // The native SDK returns no status: it retries until the report is delivered.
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
