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
      // The app starts sessions itself.
      autoTrackSessions: false,
      // All but "user", which records the text of each clicked element, including PINs, passwords and customers' names.
      enabledBreadcrumbTypes: ['navigation', 'request', 'process', 'log', 'state', 'error', 'manual'],
      logger: null,
    }),
  );
