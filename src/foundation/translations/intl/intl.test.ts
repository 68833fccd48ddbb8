/*
 * Compares the app's plural rules and completed engines with Node's own `Intl`, which serves as
 * the reference. The incomplete engines are built on Node's classes and differ in the locale they
 * settle on, as their `Choose` function decides. `completeIntl` changes the object it is given, so
 * the tests pass it separate objects and never the global `Intl`.
 */
import { allTranslations } from '@/locales/allTranslations';
import { PluralRules } from '@/platform/pluralRules';
import { completeIntl, type Engine } from './completeIntl';
import { FallbackDateTimeFormat } from './FallbackDateTimeFormat';

// Node supports every language, so the app's own tables are compared with its output.
it.each(['en-US', ...Object.keys(allTranslations)])('the plural rules of %s are those of Node', (locale) => {
  // Includes the numbers where plural rules tend to branch: the teens, 21 and 101 against 11 and
  // 111, fractions and a negative number.
  const counts = [0, 1, 2, 3, 4, 5, 9, 10, 11, 12, 19, 20, 21, 22, 25, 100, 101, 111, 121, 0.5, 1.5, 2.1, -1];
  const ours = new PluralRules(locale);
  const theirs = new Intl.PluralRules(locale);
  expect(counts.map((count) => ours.select(count))).toEqual(counts.map((count) => theirs.select(count)));
});

/** Returns the locale that an engine uses for the requested ones. */
type Choose = (wanted: string[]) => string | undefined;

/** An engine without plural rules. */
const makeIncompleteEngine = (choose: Choose): Engine => ({
  DateTimeFormat: class extends Intl.DateTimeFormat {
    constructor(wanted?: string | string[], options?: Intl.DateTimeFormatOptions) {
      // When `choose` returns undefined, Node falls back to its default locale.
      super(choose([wanted ?? []].flat()), options);
    }
  },
  NumberFormat: class extends Intl.NumberFormat {
    constructor(wanted?: string | string[], options?: Intl.NumberFormatOptions) {
      super(choose([wanted ?? []].flat()), options);
    }
  },
});

// The first engine looks only at the first tag, so az and ka need the app's own names. The second
// gets "az-AZ" and "az" once completed and picks "az"; with "az-AZ" alone it would write Russian.
describe.each<[string, Choose]>([
  [
    "Chromium, which doesn't support dates and numbers of two languages",
    ([first = 'en-US']) => (/^(az|ka)/.test(first) ? 'en-US' : first),
  ],
  [
    'Hermes on a Russian tablet, which supports "az", but not "az-AZ"',
    (wanted) => wanted.find((tag) => tag !== 'az-AZ') ?? 'ru-RU',
  ],
])('%s, once completed', (_name, choose) => {
  const engine = makeIncompleteEngine(choose);
  completeIntl(engine);

  // Time without names, a short month, a full month followed by a year (where the separator
  // matters), and a weekday.
  const forms: Intl.DateTimeFormatOptions[] = [
    { hour: 'numeric', minute: 'numeric', hourCycle: 'h23' },
    { day: 'numeric', month: 'short' },
    { day: 'numeric', month: 'long', year: 'numeric' },
    { weekday: 'long' },
  ];
  // One day in each month, from 1 January to 12 December, so every month name is compared.
  const days = Array.from({ length: 12 }, (_, month) => new Date(2026, month, month + 1, 9, 5));

  // Estonian has no fallback and shows that other locales still reach the engine.
  it.each(['az-AZ', 'ka-GE', 'et-EE'])('formats dates and numbers in %s', (locale) => {
    const write = ({ DateTimeFormat, NumberFormat }: Engine) => [
      ...forms.flatMap((form) => days.map((day) => new DateTimeFormat(locale, form).format(day))),
      new NumberFormat(locale).format(1_234_567.5),
    ];
    expect(write(engine)).toEqual(write(Intl));
  });

  it('has plural rules', () => expect(engine.PluralRules).toBe(PluralRules));
});

it('a complete engine needs no fallbacks', () => {
  const { DateTimeFormat, NumberFormat, PluralRules: theirs } = Intl;
  // A copy, because `completeIntl` would otherwise replace the members of the global `Intl`.
  const engine: Engine = { DateTimeFormat, NumberFormat, PluralRules: theirs };
  completeIntl(engine);
  expect(new engine.DateTimeFormat('az-AZ')).not.toBeInstanceOf(FallbackDateTimeFormat);
  // The full tag comes before the added "az", so an engine that knows it still uses it.
  expect(new engine.NumberFormat('az-AZ').resolvedOptions().locale).toBe('az-AZ');
  expect(engine.PluralRules).toBe(theirs);
});
