import { defaultFlags } from './defaultFlags';
import { FlagsService } from './FlagsService';

export { SyncOptions } from './FeatureFlags';
export type { FlagRecord } from './fullFlags';
export { FlagsService };

/** The app's one record of flags. */
export const flagsService = new FlagsService(defaultFlags);
