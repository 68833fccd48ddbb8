import { IntlMessageFormat } from 'intl-messageformat';
import { logger } from '@/foundation/logger';

type Texts = Readonly<Record<string, string>>;

/** What this asks of the platform's translation service. */
export interface TranslationNoAuthClient {
  getTranslations(request: { scope: 'provider'; locale: string }): Promise<{ translations: Texts }>;
}

const canBeParsed = (text: string) => {
  try {
    return Boolean(new IntlMessageFormat(text));
  } catch {
    return false;
  }
};

/** Texts that the platform may lay over the built-in ones. It is asked once in a run for each language shown. */
export class RemoteTexts {
  private readonly byLocale = new Map<string, Texts>();
  private client?: TranslationNoAuthClient;

  connect(client: TranslationNoAuthClient) {
    this.client = client;
  }

  get(locale: string) {
    return this.byLocale.get(locale);
  }

  /** True when new texts have come. The built-in ones serve meanwhile, and for good when the platform has none. */
  async fetch(locale: string) {
    if (!this.client || this.byLocale.has(locale)) return false;
    this.byLocale.set(locale, {});
    try {
      const { translations } = await this.client.getTranslations({ scope: 'provider', locale });
      const texts = Object.entries(translations).filter(([, text]) => canBeParsed(text));
      this.byLocale.set(locale, Object.fromEntries(texts));
      return texts.length > 0;
    } catch (error) {
      logger.info('Remote translations are not available', error);
      return false;
    }
  }
}
