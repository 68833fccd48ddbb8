import { getLocales } from 'expo-localization';
import type { Localization } from './contract';

export const localization: Localization = {
  // Android's own tag may also have a script and regional preferences: "az-Latn-AZ-u-mu-celsius".
  getLanguageTag: () => {
    const [{ languageCode, languageRegionCode }] = getLocales();
    return [languageCode, languageRegionCode].filter(Boolean).join('-');
  },
  getCountry: () => getLocales()[0]?.regionCode ?? null,
};
