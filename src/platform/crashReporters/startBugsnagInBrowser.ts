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
      logger: null,
    }),
  );
