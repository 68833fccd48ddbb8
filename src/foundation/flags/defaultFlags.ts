/*
 * Derives the defaults from `fullFlags`, and from the entries with a `shouldCache` key the picker
 * for cached flags.
 */
import { type CachedFlagName, type CachedFlags, type FlagRecord, fullFlags } from './fullFlags';

const entries = Object.entries(fullFlags);

export const defaultFlags = Object.fromEntries(
  entries.map(([name, { defaultValue }]) => [name, defaultValue]),
) as FlagRecord;

const cachedFlagNames = entries.filter(([, flag]) => 'shouldCache' in flag).map(([name]) => name) as CachedFlagName[];

/**
 * Picks top-level flags only; a nested record is passed on by reference.
 */
export const pickCachedFlags = (flags: FlagRecord) =>
  Object.fromEntries(cachedFlagNames.map((name) => [name, flags[name]])) as CachedFlags;

export const defaultCachedFlags = pickCachedFlags(defaultFlags);
