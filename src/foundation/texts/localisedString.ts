/** A text of the platform, with its locale. */
export interface LocalisedString {
  value: string;
  locale: string;
}

/** One text in several languages, by locale tag. */
type LocaleTexts = Readonly<Record<string, string>>;

export const getLocalisedStringValue = (text?: LocalisedString | null) => text?.value ?? null;

export const getLocalisedStringValueOrEmpty = (text?: LocalisedString | null) => text?.value ?? '';

const textOfSameLanguage = (texts: LocaleTexts, locale: string) => {
  const [language] = locale.split('-');
  if (!language) return undefined;
  return Object.entries(texts).find(([tag, text]) => tag.startsWith(language) && text)?.[1];
};

/** Returns the text for the locale. If there is none, returns one in the same language, or else that of the fallback locale. */
export const getLocalisedStringFromLocaleObject = (
  texts: LocaleTexts | null | undefined,
  locale: string | undefined,
  fallbackLocale: string,
) => {
  if (!texts) return undefined;
  const text = locale && (texts[locale] || textOfSameLanguage(texts, locale));
  return text || texts[fallbackLocale];
};
