import type { Localization } from './contract';

export const localization: Localization = {
  getLanguageTags: () => ['en-US'],
  getCountry: () => 'EE',
};
