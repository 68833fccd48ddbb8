import Bugsnag from '@bugsnag/react-native';
import type { BugsnagSettings } from './contract';
import { toBugsnagClient } from './toBugsnagClient';

/** The SDK takes its key from the app's native configuration. */
export const startBugsnagOnAndroid = ({ codeBundleId, plugins }: BugsnagSettings) =>
  toBugsnagClient(Bugsnag.start({ codeBundleId, plugins }));
