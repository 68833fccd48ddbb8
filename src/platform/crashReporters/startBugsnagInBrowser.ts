import Bugsnag from '@bugsnag/browser';
import { appInformation } from '../appInformation';
import { buildEnvironment } from '../buildEnvironment';
import type { BugsnagSettings } from './contract';
import { toBugsnagClient } from './toBugsnagClient';

export const startBugsnagInBrowser = ({ apiKey, codeBundleId, plugins }: BugsnagSettings) =>
  toBugsnagClient(
    Bugsnag.start({
      apiKey,
      plugins,
      appVersion: appInformation.version,
      releaseStage: buildEnvironment.APP_STAGE,
      metadata: { app: { codeBundleId } },
      // The app says itself when a session begins.
      autoTrackSessions: false,
      // All but "user": the SDK would note the text of whatever is clicked, a PIN, a password or a customer's name too.
      enabledBreadcrumbTypes: ['navigation', 'request', 'process', 'log', 'state', 'error', 'manual'],
      logger: null,
    }),
  );
