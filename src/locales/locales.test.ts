import { IntlMessageFormat } from 'intl-messageformat';
import { allTranslations } from './allTranslations';
import { placeholders } from './placeholders';
import { sourceTranslation } from './sourceTranslation';

const textsOf = (table: object, path = ''): [id: string, text: string][] =>
  Object.entries(table).flatMap(([name, value]) => {
    if (typeof value === 'string') return [[path + name, value]];
    return 'context' in value ? [[path + name, value.text]] : textsOf(value, `${path}${name}.`);
  });

/** The names of the values that a text asks for. Throws for a text that is no ICU message. */
const findPlaceholders = (text: string) => {
  const asked = new Set<string>();
  const answer = (_: object, name: string) => {
    if (name === 'em') return (chunks: string[]) => chunks.join('');
    asked.add(name);
    return 1;
  };
  new IntlMessageFormat(text, 'en-US').format(new Proxy({}, { has: () => true, get: answer }));
  return [...asked].sort();
};

it.each(Object.entries({ source: sourceTranslation, ...allTranslations }))(
  'every text of %s can be read and takes the values that callers pass',
  (_locale, table) => {
    const wrong = textsOf(table).filter(
      ([id, text]) => findPlaceholders(text).join() !== (placeholders[id] ?? []).join(),
    );
    expect(wrong).toEqual([]);
  },
);

it('American English repeats the source, but for its newer messages', () => {
  const source = textsOf(sourceTranslation);
  const repeated = textsOf(allTranslations['en-US'] ?? {});
  expect([source.length, repeated.length]).toEqual([602, 585]);
  expect(source).toEqual(expect.arrayContaining(repeated));
});
