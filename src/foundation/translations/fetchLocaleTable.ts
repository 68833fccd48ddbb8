import { fetchUntilItComes } from '@/foundation/loading/fetchUntilItComes';
import type { LocaleTable } from '@/locales/LocaleTable';

const fetching = new Map<string, Promise<LocaleTable | undefined>>();

const languageOf = (locale: string) => locale.split('-')[0];

/** The locale's own table, else one of the same language: a device set to "ru-EE" speaks Russian. */
const fetchTable = async (locale: string) => {
  const { allTranslations } = await import('@/locales/allTranslations');
  const tags = Object.keys(allTranslations);
  const tag = tags.find((one) => one === locale) ?? tags.find((one) => languageOf(one) === languageOf(locale));
  return tag ? allTranslations[tag]?.() : undefined;
};

/** The built-in texts of a locale, however long they take. None for English and for what has no table: the source stands in. */
export const fetchLocaleTable = async (locale: string) => {
  if (languageOf(locale) === 'en') return undefined;
  const table = fetching.get(locale) ?? fetchUntilItComes(() => fetchTable(locale));
  fetching.set(locale, table);
  return table;
};
