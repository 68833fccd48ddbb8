import { loadWithRetries } from '@/foundation/loadWithRetries';
import type { LocaleTable } from '@/locales/LocaleTable';
import { createMessageFormatter } from './createMessageFormatter';
import type { MessageFormatter } from './MessageFormatter';
import { RemoteTexts, type TranslationNoAuthClient } from './RemoteTexts';

const fetching = new Map<string, Promise<LocaleTable | undefined>>();

const languageOf = (locale: string) => locale.split('-')[0];

/** Loads the table of the locale, or one of the same language: with "ru-EE" the app is in Russian. */
const fetchTable = async (locale: string) => {
  const { allTranslations } = await import('@/locales/allTranslations');
  const tags = Object.keys(allTranslations);
  const tag = tags.find((one) => one === locale) ?? tags.find((one) => languageOf(one) === languageOf(locale));
  return tag ? allTranslations[tag]?.() : undefined;
};

/**
 * Loads the built-in texts of a locale, and retries until that succeeds. Undefined for English and for locales without a
 * table, which get the source texts.
 */
const fetchLocaleTable = async (locale: string) => {
  if (languageOf(locale) === 'en') return undefined;
  const table = fetching.get(locale) ?? loadWithRetries(() => fetchTable(locale));
  fetching.set(locale, table);
  return table;
};

/** Holds the message formatter of the current language, and notifies its listeners when it changes. */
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
   * Switches once the built-in texts are loaded; until then the previous language stays. Remote texts are added when they
   * arrive. Rejects for invalid locale tags.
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
    const hasNewTexts = await this.remoteTexts.fetch(locale);
    if (hasNewTexts && this.formatter.locale === locale) this.show(locale);
  }

  private show(locale: string) {
    this.formatter = createMessageFormatter(locale, this.table, this.remoteTexts.get(locale));
    for (const listener of this.listeners) listener();
  }
}
