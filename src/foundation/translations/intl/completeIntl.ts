import { PluralRules } from '@/platform/pluralRules';
import { dateNames, type FallbackLanguage, numberLocales } from './dateNames';
import { FallbackDateTimeFormat } from './FallbackDateTimeFormat';

type Locales = string | readonly string[] | undefined;

/** What the app uses of the engine's `Intl`. */
export interface Engine {
  DateTimeFormat: new (locales?: string | string[], options?: Intl.DateTimeFormatOptions) => Intl.DateTimeFormat;
  NumberFormat: new (locales?: string | string[], options?: Intl.NumberFormatOptions) => Intl.NumberFormat;
  PluralRules?: unknown;
}

const JULY = new Date(2026, 6, 15);

const fallbackLanguages = Object.keys(dateNames) as FallbackLanguage[];

/** Chromium claims to know Azerbaijani dates and then writes "M07", so the output is what counts. */
const writesDates = (DateTimeFormat: Engine['DateTimeFormat'], language: FallbackLanguage) => {
  // With the day, because older Androids capitalise a month that stands alone.
  const date = new DateTimeFormat(language, { day: 'numeric', month: 'long' }).format(JULY);
  return dateNames[language].month.long.some((month) => date.includes(month));
};

/** Finds the language for which the engine needs our fallback. It is checked at its first use: that takes an engine a while. */
const createSearch = (DateTimeFormat: Engine['DateTimeFormat']) => {
  const areKnown = new Map<FallbackLanguage, boolean>();
  const isKnown = (language: FallbackLanguage) => {
    const answer = areKnown.get(language) ?? writesDates(DateTimeFormat, language);
    areKnown.set(language, answer);
    return answer;
  };
  return (locales: Locales) => {
    const [first] = [locales].flat();
    return fallbackLanguages.find((language) => first?.split('-')[0] === language && !isKnown(language));
  };
};

/**
 * Lets the engine try each locale's language, too: Android has "az", but not "az-AZ", and for a locale that it hasn't,
 * Hermes writes in the device's own language.
 */
const addLanguages = (locales: Locales) =>
  [locales ?? []].flat().flatMap((locale) => [locale, locale.replace(/-.*/, '')]);

/** Gives the engine what it lacks for the app's languages: plural rules, and the dates and numbers of two of them. */
export const completeIntl = (engine: Engine) => {
  const findMissing = createSearch(engine.DateTimeFormat);
  engine.PluralRules ??= PluralRules;
  engine.DateTimeFormat = new Proxy(engine.DateTimeFormat, {
    construct(Native, [locales, options], origin) {
      const language = findMissing(locales);
      // The fallback extends this very class, so its own construction comes through here as well.
      return language
        ? new FallbackDateTimeFormat(language, options)
        : Reflect.construct(Native, [addLanguages(locales), options], origin);
    },
  });
  engine.NumberFormat = new Proxy(engine.NumberFormat, {
    construct(Native, [locales, options]) {
      const language = findMissing(locales);
      return new Native(language ? numberLocales[language] : addLanguages(locales), options);
    },
  });
};
