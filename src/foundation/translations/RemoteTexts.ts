import { IntlMessageFormat } from 'intl-messageformat';
import { logger } from '@/foundation/logger';
import { sourceTranslation } from '@/locales/sourceTranslation';
import { findText, withEmptyDefaults } from './createMessageFormatter';

type Texts = Readonly<Record<string, string>>;

/** The part of the platform's translation service that is needed here. */
export interface TranslationNoAuthClient {
  getTranslations(request: { scope: 'provider'; locale: string }): Promise<{ translations: Texts }>;
}

/** Callers can only render the tags that the built-in text has. */
const createTagRenderers = (id: string) => {
  const tags = findText(sourceTranslation, id)?.matchAll(/<(\w+)>/g) ?? [];
  return Object.fromEntries([...tags].map(([, tag]) => [tag, () => '']));
};

/** False for texts that aren't valid ICU messages, or have a tag that callers can't render. */
const canBeShown = ([id, text]: [string, string]) => {
  try {
    new IntlMessageFormat(text, 'en-US').format(withEmptyDefaults(createTagRenderers(id)));
    return true;
  } catch {
    return false;
  }
};

/**
 * Texts with which the platform overrides the built-in ones. Each language is fetched once; after a failure, the next
 * call of `fetch` tries again.
 */
export class RemoteTexts {
  private readonly byLocale = new Map<string, Texts>();
  private client?: TranslationNoAuthClient;

  connect(client: TranslationNoAuthClient) {
    this.client = client;
  }

  get(locale: string) {
    return this.byLocale.get(locale);
  }

  /** Resolves to true when there are new texts to show. */
  async fetch(locale: string) {
    if (!this.client || this.byLocale.has(locale)) return false;
    this.byLocale.set(locale, {});
    try {
      const { translations } = await this.client.getTranslations({ scope: 'provider', locale });
      const texts = Object.entries(translations).filter(canBeShown);
      this.byLocale.set(locale, Object.fromEntries(texts));
      return texts.length > 0;
    } catch (error) {
      logger.info('Remote translations are not available', error);
      this.byLocale.delete(locale);
      return false;
    }
  }
}
