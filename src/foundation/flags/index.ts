import { FlagsService } from './FlagsService';
import { defaultFlags } from './fullFlags';

export { SyncOptions } from './FeatureFlags';
export type { FlagRecord } from './fullFlags';
export { FlagsService };

/** The app's one record of flags. */
export const flagsService = new FlagsService(defaultFlags);
