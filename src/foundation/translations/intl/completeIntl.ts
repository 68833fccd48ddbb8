import { PluralRules } from '@/platform/pluralRules';
import { dateNames, type FallbackLanguage, numberLocales } from './dateNames';
import { FallbackDateTimeFormat } from './FallbackDateTimeFormat';

type Locales = string | readonly string[] | undefined;

/** The members of the engine's `Intl` that the app uses. */
export interface Engine {
  DateTimeFormat: new (locales?: string | string[], options?: Intl.DateTimeFormatOptions) => Intl.DateTimeFormat;
  NumberFormat: new (locales?: string | string[], options?: Intl.NumberFormatOptions) => Intl.NumberFormat;
  PluralRules?: unknown;
}

const JULY = new Date(2026, 6, 15);

const fallbackLanguages = Object.keys(dateNames) as FallbackLanguage[];

/** Checks the output, because Chromium claims to support Azerbaijani but writes "M07" for July. */
const supportsDates = (DateTimeFormat: Engine['DateTimeFormat'], language: FallbackLanguage) => {
  // With the day, because older versions of Android capitalise a month without one.
  const date = new DateTimeFormat(language, { day: 'numeric', month: 'long' }).format(JULY);
  return dateNames[language].month.long.some((month) => date.includes(month));
};

/** Returns a function that finds the fallback language for a locale that the engine doesn't support. Checks lazily. */
const createSearch = (DateTimeFormat: Engine['DateTimeFormat']) => {
  const results = new Map<FallbackLanguage, boolean>();
  const isSupported = (language: FallbackLanguage) => {
    const result = results.get(language) ?? supportsDates(DateTimeFormat, language);
    results.set(language, result);
    return result;
  };
  return (locales: Locales) => {
    const [first] = [locales].flat();
    return fallbackLanguages.find((language) => first?.split('-')[0] === language && !isSupported(language));
  };
};

/**
 * Adds each locale's language as an alternative: Android supports "az", but not "az-AZ", and for unsupported locales Hermes
 * uses the device's language.
 */
const addLanguages = (locales: Locales) =>
  [locales ?? []].flat().flatMap((locale) => [locale, locale.replace(/-.*/, '')]);

/** Adds what the engine doesn't support for the app's languages: plural rules, and dates and numbers of two languages. */
export const completeIntl = (engine: Engine) => {
  const findFallback = createSearch(engine.DateTimeFormat);
  engine.PluralRules ??= PluralRules;
  engine.DateTimeFormat = new Proxy(engine.DateTimeFormat, {
    construct(Native, [locales, options], origin) {
      const language = findFallback(locales);
      // This also runs when `FallbackDateTimeFormat`, which extends this class, calls `super` with the locale "en-GB".
      return language
        ? new FallbackDateTimeFormat(language, options)
        : Reflect.construct(Native, [addLanguages(locales), options], origin);
    },
  });
  engine.NumberFormat = new Proxy(engine.NumberFormat, {
    construct(Native, [locales, options]) {
      const language = findFallback(locales);
      return new Native(language ? numberLocales[language] : addLanguages(locales), options);
    },
  });
};
