import type { LocaleTable } from './LocaleTable';

/**
 * The built-in texts by locale tag. On Android all come with the app; a browser fetches each when it is first used.
 * American English is the source itself.
 */
export const allTranslations: Readonly<Record<string, () => Promise<LocaleTable>>> = {
  'az-AZ': async () => (await import('./tables/azAZ')).azAZ,
  'cs-CZ': async () => (await import('./tables/csCZ')).csCZ,
  'da-DK': async () => (await import('./tables/daDK')).daDK,
  'el-GR': async () => (await import('./tables/elGR')).elGR,
  'et-EE': async () => (await import('./tables/etEE')).etEE,
  'hr-HR': async () => (await import('./tables/hrHR')).hrHR,
  'hu-HU': async () => (await import('./tables/huHU')).huHU,
  'ka-GE': async () => (await import('./tables/kaGE')).kaGE,
  'lt-LT': async () => (await import('./tables/ltLT')).ltLT,
  'lv-LV': async () => (await import('./tables/lvLV')).lvLV,
  'pl-PL': async () => (await import('./tables/plPL')).plPL,
  'pt-PT': async () => (await import('./tables/ptPT')).ptPT,
  'ro-RO': async () => (await import('./tables/roRO')).roRO,
  'ru-RU': async () => (await import('./tables/ruRU')).ruRU,
  'sk-SK': async () => (await import('./tables/skSK')).skSK,
  'sv-SE': async () => (await import('./tables/svSE')).svSE,
  'uk-UA': async () => (await import('./tables/ukUA')).ukUA,
};
