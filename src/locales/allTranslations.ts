import { enUS } from './enUS';
import type { LocaleTable } from './LocaleTable';

/** The built-in texts by locale tag. */
export const allTranslations: Readonly<Record<string, LocaleTable>> = {
  'en-US': enUS,
};
