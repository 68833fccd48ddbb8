import type { Localization } from './contract';

export const localization: Localization = {
  // Some browsers name a language without a country, such as "el".
  getLanguageTag: () => {
    const { language, region } = new Intl.Locale(navigator.language).maximize();
    return new Intl.Locale(language, { region }).toString();
  },
  getCountry: () => new Intl.Locale(navigator.language).region ?? null,
};
