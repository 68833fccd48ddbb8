import { IntlMessageFormat } from 'intl-messageformat';
import { logger } from '@/foundation/logger';
import { sourceTranslation } from '@/locales/sourceTranslation';
import { findText, withEmptyGaps } from './createMessageFormatter';

type Texts = Readonly<Record<string, string>>;

/** What this asks of the platform's translation service. */
export interface TranslationNoAuthClient {
  getTranslations(request: { scope: 'provider'; locale: string }): Promise<{ translations: Texts }>;
}

/** Callers know how to draw the tags of the built-in text, and no others. */
const drawTagsOf = (id: string) => {
  const tags = findText(sourceTranslation, id)?.matchAll(/<(\w+)>/g) ?? [];
  return Object.fromEntries([...tags].map(([, tag]) => [tag, () => '']));
};

/** False for a text that is no ICU message, or that has a tag which nobody can draw. */
const canBeShown = ([id, text]: [string, string]) => {
  try {
    new IntlMessageFormat(text, 'en-US').format(withEmptyGaps(drawTagsOf(id)));
    return true;
  } catch {
    return false;
  }
};

/** Texts that the platform may lay over the built-in ones. Each language is asked for until an answer has come. */
export class RemoteTexts {
  private readonly byLocale = new Map<string, Texts>();
  private client?: TranslationNoAuthClient;

  connect(client: TranslationNoAuthClient) {
    this.client = client;
  }

  get(locale: string) {
    return this.byLocale.get(locale);
  }

  /** True when new texts have come. Until then the built-in ones serve. */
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
