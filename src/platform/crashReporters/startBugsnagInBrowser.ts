import Bugsnag from '@bugsnag/browser';
import type { BugsnagSettings } from './contract';
import { toBugsnagClient } from './toBugsnagClient';

export const startBugsnagInBrowser = ({ apiKey, codeBundleId, plugins }: BugsnagSettings) =>
  toBugsnagClient(Bugsnag.start({ apiKey, plugins, metadata: { app: { codeBundleId } } }));
