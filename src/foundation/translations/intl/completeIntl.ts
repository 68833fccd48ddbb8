import { dateNames, type LentLanguage, numberTwins } from './dateNames';
import { LentDateTimeFormat } from './LentDateTimeFormat';
import { PluralRules } from './PluralRules';

type Locales = string | readonly string[] | undefined;

/** What the app uses of the engine's `Intl`. */
export interface Engine {
  DateTimeFormat: new (locales?: string | string[], options?: Intl.DateTimeFormatOptions) => Intl.DateTimeFormat;
  NumberFormat: new (locales?: string | string[], options?: Intl.NumberFormatOptions) => Intl.NumberFormat;
  PluralRules?: unknown;
}

const JULY = new Date(2026, 6, 15);

const languages = Object.keys(dateNames) as LentLanguage[];

/** Chromium claims to know Azerbaijani dates and then writes "M07", so the output is what counts. */
const writesDates = (engine: Engine, language: LentLanguage) =>
  new engine.DateTimeFormat(language, { month: 'long' }).format(JULY) === dateNames[language].month.long[6];

/** Gives the engine what it lacks for the app's languages: plural rules, and the dates and numbers of two of them. */
export const completeIntl = (engine: Engine) => {
  engine.PluralRules ??= PluralRules;
  const missing = languages.filter((language) => !writesDates(engine, language));
  if (missing.length === 0) return;

  const findMissing = (locales: Locales) => {
    const [first] = [locales].flat();
    return missing.find((language) => first?.split('-')[0] === language);
  };
  engine.DateTimeFormat = new Proxy(engine.DateTimeFormat, {
    construct(Native, [locales, options]) {
      const language = findMissing(locales);
      return language ? new LentDateTimeFormat(language, options) : new Native(locales, options);
    },
  });
  engine.NumberFormat = new Proxy(engine.NumberFormat, {
    construct(Native, [locales, options]) {
      const language = findMissing(locales);
      return new Native(language ? numberTwins[language] : locales, options);
    },
  });
};
