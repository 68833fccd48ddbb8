import type { Localization } from './contract';

export const localization: Localization = {
  getLanguageTag: () => 'en-US',
  getCountry: () => 'EE',
};
