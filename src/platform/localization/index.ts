import { getLocales } from 'expo-localization';
import type { Localization } from './contract';

/** Android adds the owner's regional preferences to the language: "ka-GE-u-mu-celsius". */
const withoutExtensions = (tag: string) => tag.replace(/-[a-z0-9]-.*$/i, '');

export const localization: Localization = {
  getLanguageTags: () => getLocales().map(({ languageTag }) => withoutExtensions(languageTag)),
  getCountry: () => getLocales()[0]?.regionCode ?? null,
};
