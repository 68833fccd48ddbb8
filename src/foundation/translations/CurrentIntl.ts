import { fetchUntilItComes } from '@/foundation/loading/fetchUntilItComes';
import type { LocaleTable } from '@/locales/LocaleTable';
import { createMessageFormatter } from './createMessageFormatter';
import type { MessageFormatter } from './MessageFormatter';
import { RemoteTexts, type TranslationNoAuthClient } from './RemoteTexts';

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
const fetchLocaleTable = async (locale: string) => {
  if (languageOf(locale) === 'en') return undefined;
  const table = fetching.get(locale) ?? fetchUntilItComes(() => fetchTable(locale));
  fetching.set(locale, table);
  return table;
};

/** Holds the formatter of the current language and tells those who draw with it when another takes its place. */
export class CurrentIntl {
  private readonly remoteTexts = new RemoteTexts();
  private readonly listeners = new Set<() => void>();
  private formatter: MessageFormatter;
  private wantedLocale?: string;
  private table?: LocaleTable;

  constructor(locale: string) {
    this.formatter = createMessageFormatter(locale);
  }

  readonly get = () => this.formatter;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  connect(client: TranslationNoAuthClient) {
    this.remoteTexts.connect(client);
  }

  /**
   * Switches when the built-in texts are there; until then the language before stays. Remote texts follow when they come.
   * Throws for what is no locale tag.
   */
  async setLocale(locale: string) {
    Intl.getCanonicalLocales(locale);
    this.wantedLocale = locale;
    const table = await fetchLocaleTable(locale);
    if (this.wantedLocale !== locale) return;
    this.table = table;
    this.show(locale);
    void this.addRemoteTexts(locale);
  }

  private async addRemoteTexts(locale: string) {
    const isRicher = await this.remoteTexts.fetch(locale);
    if (isRicher && this.formatter.locale === locale) this.show(locale);
  }

  private show(locale: string) {
    this.formatter = createMessageFormatter(locale, this.table, this.remoteTexts.get(locale));
    for (const listener of this.listeners) listener();
  }
}
