import type { FontSource } from 'expo-font';

/** Font files by the names that styles use for them. */
export type FontTable = Readonly<Record<string, FontSource>>;

/** Resolves when all fonts are loaded; rejects when one can't be loaded, or not in time. */
export type LoadFonts = (table: FontTable) => Promise<void>;
