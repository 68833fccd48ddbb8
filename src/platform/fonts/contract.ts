import type { FontSource } from 'expo-font';

/** Files of the app by the names that styles use for them. */
export type FontTable = Readonly<Record<string, FontSource>>;

/** Makes all fonts known. Ends when they can be drawn with; fails when one can't be had, or not in time. */
export type LoadFonts = (table: FontTable) => Promise<void>;
