import type { Localization } from './contract';

/** Tests change its members. */
export const localization: Localization = {
  getLanguageTags: () => ['en-US'],
  getCountry: () => 'EE',
};
