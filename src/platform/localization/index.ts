import { getLocales } from 'expo-localization';
import type { Localization } from './contract';

export const localization: Localization = {
  getLanguageTags: () => getLocales().map(({ languageTag }) => languageTag),
  getCountry: () => getLocales()[0]?.regionCode ?? null,
};
