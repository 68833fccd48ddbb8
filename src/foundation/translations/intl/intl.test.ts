import { PluralRules } from '@/platform/pluralRules';
import { completeIntl, type Engine } from './completeIntl';
import { LentDateTimeFormat } from './LentDateTimeFormat';

const locales = [
  ...['en-US', 'et-EE', 'da-DK', 'lt-LT', 'lv-LV', 'ru-RU', 'sk-SK', 'cs-CZ', 'uk-UA'],
  ...['el-GR', 'hu-HU', 'pl-PL', 'ro-RO', 'az-AZ', 'hr-HR', 'ka-GE', 'pt-PT', 'sv-SE'],
];

// Node has the data of every language, which makes it the judge of our own tables.
it.each(locales)('counts in %s as a complete engine does', (locale) => {
  const counts = [0, 1, 2, 3, 4, 5, 9, 10, 11, 12, 19, 20, 21, 22, 25, 100, 101, 111, 121, 0.5, 1.5, 2.1, -1];
  const ours = new PluralRules(locale);
  const theirs = new Intl.PluralRules(locale);
  expect(counts.map((count) => ours.select(count))).toEqual(counts.map((count) => theirs.select(count)));
});

/** An engine like Chromium: no dates and numbers for two languages. Like Hermes, it has no plural rules either. */
const makePoorEngine = (): Engine => ({
  DateTimeFormat: class extends Intl.DateTimeFormat {
    constructor(asked?: string | string[], options?: Intl.DateTimeFormatOptions) {
      super(/^(az|ka)/.test(String(asked)) ? 'en-US' : asked, options);
    }
  },
  NumberFormat: class extends Intl.NumberFormat {
    constructor(asked?: string | string[], options?: Intl.NumberFormatOptions) {
      super(/^(az|ka)/.test(String(asked)) ? 'en-US' : asked, options);
    }
  },
});

describe('a completed engine', () => {
  const engine = makePoorEngine();
  completeIntl(engine);

  const forms: Intl.DateTimeFormatOptions[] = [
    { hour: 'numeric', minute: 'numeric', hourCycle: 'h23' },
    { day: 'numeric', month: 'short' },
    { day: 'numeric', month: 'long', year: 'numeric' },
    { weekday: 'long' },
  ];
  const days = Array.from({ length: 12 }, (_, month) => new Date(2026, month, month + 1, 9, 5));

  it.each(['az-AZ', 'ka-GE', 'et-EE'])('writes dates and numbers in %s', (locale) => {
    const write = ({ DateTimeFormat, NumberFormat }: Engine) => [
      ...forms.flatMap((form) => days.map((day) => new DateTimeFormat(locale, form).format(day))),
      new NumberFormat(locale).format(1_234_567.5),
    ];
    expect(write(engine)).toEqual(write(Intl));
  });

  it('has plural rules', () => expect(engine.PluralRules).toBe(PluralRules));
});

it('lets a complete engine write everything itself', () => {
  const { DateTimeFormat, NumberFormat, PluralRules: theirs } = Intl;
  const engine: Engine = { DateTimeFormat, NumberFormat, PluralRules: theirs };
  completeIntl(engine);
  expect(new engine.DateTimeFormat('az-AZ')).not.toBeInstanceOf(LentDateTimeFormat);
  expect(new engine.NumberFormat('az-AZ').resolvedOptions().locale).toBe('az-AZ');
  expect(engine.PluralRules).toBe(theirs);
});
