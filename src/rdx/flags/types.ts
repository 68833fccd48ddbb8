import type { FlagRecord } from '@/foundation/flags/fullFlags';

/** The flag record of the flags service, for screens and selectors. */
export type FlagsState = FlagRecord;
