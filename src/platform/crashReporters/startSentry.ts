import * as Sentry from '@sentry/react-native';
import type { SentryClient, SentrySettings } from './contract';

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
  return {
    addBreadcrumb: (breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
    captureException: (error, extra) => void Sentry.captureException(error, { extra }),
    captureMessage: (message, extra) => void Sentry.captureMessage(message, { extra }),
    setUser: (user) => Sentry.setUser(user),
    setTags: (tags) => Sentry.getGlobalScope().setTags(tags),
  };
};
