/*
 * Creates the service instance that importers share; its constructor already reads the stored
 * flags.
 */
import { FlagsService } from './FlagsService';
import { defaultFlags } from './fullFlags';

export { SyncOptions } from './FeatureFlags';
export type { FlagRecord } from './fullFlags';
export { FlagsService };

export const flagsService = new FlagsService(defaultFlags);
