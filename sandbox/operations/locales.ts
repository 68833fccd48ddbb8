/*
 * Lists the offered languages, each under its own name.
 */
import type { AppLocales } from '../../src/api/contract/records/start';

/**
 * The order of these keys becomes the order of LOCALES. An entry added here is also accepted by
 * setProfileInfo2, which checks against that list.
 */
const NAMES = {
  'en-US': 'English',
  'et-EE': 'Eesti',
  'da-DK': 'Dansk',
  'lt-LT': 'Lietuvių',
  'lv-LV': 'Latviešu',
  'ru-RU': 'Русский',
  'sk-SK': 'Slovenčina',
  'cs-CZ': 'Čeština',
  'uk-UA': 'Українська',
  'el-GR': 'Ελληνικά',
  'hu-HU': 'Magyar',
  'pl-PL': 'Polski',
  'ro-RO': 'Română',
  'az-AZ': 'Azərbaycanca',
  'hr-HR': 'Hrvatski',
  'ka-GE': 'ქართული',
  'pt-PT': 'Português',
  'sv-SE': 'Svenska',
};

/** The languages that staff may choose, in this order. */
export const LOCALES: AppLocales['locales'] = Object.entries(NAMES).map(([locale, name]) => ({ locale, name }));
