/*
 * Loads Bugsnag and connects it to the logger's transport, so that breadcrumbs and errors pass
 * through a LateClient, which holds them until the SDK has come. The caller gets the functions for
 * the user and the session.
 */
import { bugsnagTransport } from '@/foundation/logger';
import { crashReporters } from '@/platform/crashReporters';
import { secretMasking, unhandledNetworkErrorFilter } from './bugsnagPlugins';
import { LateClient } from './LateClient';
import type { CrashReporterUser, ErrorManagerSettings } from './types';

/**
 * Has the same shape as the real result, so callers need no check.
 */
const silent = { setUser: () => {}, startSession: () => {} };

/** Without a key, and in a build for end-to-end tests, nothing is loaded. */
export const initBugsnag = ({ apiKey, codeBundleId }: ErrorManagerSettings['bugsnag'], isDevMode: boolean) => {
  if (isDevMode || !apiKey) return silent;
  const plugins = [unhandledNetworkErrorFilter, secretMasking];
  const bugsnag = new LateClient('Bugsnag', crashReporters.startBugsnag({ apiKey, codeBundleId, plugins }));
  bugsnagTransport.init({
    leaveBreadcrumb: (message, metadata) => bugsnag.tell((client) => client.leaveBreadcrumb(message, metadata)),
    notify: (error, sections) => bugsnag.tell((client) => client.notify(error, sections)),
  });
  return {
    // Splits the user for the SDK: { id: '42', mode: 1 } becomes setUser('42', { mode: 1 }).
    setUser: ({ id, ...details }: CrashReporterUser) => bugsnag.tell((client) => client.setUser(id, details)),
    startSession: () => bugsnag.tell((client) => client.startSession()),
  };
};
