import type { Localization } from './contract';

export const localization: Localization = {
  getLanguageTags: () => [...navigator.languages],
  getCountry: () => new Intl.Locale(navigator.language).region ?? null,
};
