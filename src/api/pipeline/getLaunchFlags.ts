import { guardIsE2E } from '@/config';
import { isRecord } from '@/foundation/collections/guards';
import { readLaunchArguments } from '@/platform/launchArguments';

/** The feature flags that an end-to-end test starts the app with; none in any other build. */
export const getLaunchFlags = (): object => {
  const written = guardIsE2E() ? readLaunchArguments().featureFlags : undefined;
  try {
    const flags: unknown = JSON.parse(written ?? '{}');
    return isRecord(flags) ? flags : {};
  } catch {
    return {};
  }
};
