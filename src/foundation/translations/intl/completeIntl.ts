import { PluralRules } from '@/platform/pluralRules';
import { dateNames, type LentLanguage, numberTwins } from './dateNames';
import { LentDateTimeFormat } from './LentDateTimeFormat';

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
const writesDates = (DateTimeFormat: Engine['DateTimeFormat'], language: LentLanguage) =>
  new DateTimeFormat(language, { month: 'long' }).format(JULY) === dateNames[language].month.long[6];

/** Finds the language that the engine would write wrongly. It is tried out at its first use: that takes an engine a while. */
const createSearch = (DateTimeFormat: Engine['DateTimeFormat']) => {
  const areKnown = new Map<LentLanguage, boolean>();
  const isKnown = (language: LentLanguage) => {
    const answer = areKnown.get(language) ?? writesDates(DateTimeFormat, language);
    areKnown.set(language, answer);
    return answer;
  };
  return (locales: Locales) => {
    const [first] = [locales].flat();
    return languages.find((language) => first?.split('-')[0] === language && !isKnown(language));
  };
};

/** Gives the engine what it lacks for the app's languages: plural rules, and the dates and numbers of two of them. */
export const completeIntl = (engine: Engine) => {
  const findMissing = createSearch(engine.DateTimeFormat);
  engine.PluralRules ??= PluralRules;
  engine.DateTimeFormat = new Proxy(engine.DateTimeFormat, {
    construct(Native, [locales, options], origin) {
      const language = findMissing(locales);
      // The lent one is built upon the engine's own, and comes through here as well.
      return language
        ? new LentDateTimeFormat(language, options)
        : Reflect.construct(Native, [locales, options], origin);
    },
  });
  engine.NumberFormat = new Proxy(engine.NumberFormat, {
    construct(Native, [locales, options]) {
      const language = findMissing(locales);
      return new Native(language ? numberTwins[language] : locales, options);
    },
  });
};
