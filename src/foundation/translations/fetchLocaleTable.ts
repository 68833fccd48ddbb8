import { fetchUntilItComes } from '@/foundation/loading/fetchUntilItComes';
import { allTranslations } from '@/locales/allTranslations';
import type { LocaleTable } from '@/locales/LocaleTable';

const fetching = new Map<string, Promise<LocaleTable>>();

const languageOf = (locale: string) => locale.split('-')[0];

/** The locale's own table, else one of the same language: a device set to "ru-EE" speaks Russian. */
const findTable = (locale: string) => {
  const tables = Object.entries(allTranslations);
  return tables.find(([tag]) => tag === locale) ?? tables.find(([tag]) => languageOf(tag) === languageOf(locale));
};

/** The built-in texts of a locale, however long they take. None for English and for what has no table: the source stands in. */
export const fetchLocaleTable = async (locale: string) => {
  const [tag, fetchTable] = findTable(locale) ?? [];
  if (!tag || !fetchTable) return undefined;
  const table = fetching.get(tag) ?? fetchUntilItComes(fetchTable);
  fetching.set(tag, table);
  return table;
};
