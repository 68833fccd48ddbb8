import type { LocaleTable } from '@/locales/LocaleTable';
import { createMessageFormatter } from './createMessageFormatter';
import { fetchLocaleTable } from './fetchLocaleTable';
import type { MessageFormatter } from './MessageFormatter';
import { RemoteTexts, type TranslationNoAuthClient } from './RemoteTexts';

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
