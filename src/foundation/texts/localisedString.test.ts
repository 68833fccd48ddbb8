import {
  getLocalisedStringFromLocaleObject,
  getLocalisedStringValue,
  getLocalisedStringValueOrEmpty,
} from './localisedString';

it('returns the value of a text, or the one for a missing text', () => {
  const name = { value: 'Kohvik', locale: 'et-EE' };
  expect([getLocalisedStringValue(name), getLocalisedStringValue(null)]).toEqual(['Kohvik', null]);
  expect([getLocalisedStringValueOrEmpty(name), getLocalisedStringValueOrEmpty()]).toEqual(['Kohvik', '']);
});

it.each([
  ['exact tag', { 'et-EE': 'Tere', 'en-US': 'Hello' }, 'et-EE', 'Tere'],
  ['same language', { et: 'Tere', 'en-US': 'Hello' }, 'et-EE', 'Tere'],
  ['no such language', { et: 'Tere', 'en-US': 'Hello' }, 'lv-LV', 'Hello'],
  ['empty text counts as missing', { 'et-EE': '', et: 'Tere', 'en-US': 'Hello' }, 'et-EE', 'Tere'],
  ['no locale chosen yet', { et: 'Tere', 'en-US': 'Hello' }, undefined, 'Hello'],
  ['no texts at all', undefined, 'et-EE', undefined],
  ['not even the fallback', { et: 'Tere' }, 'lv-LV', undefined],
])('picks the text by locale: %s', (_case, texts, locale, expected) => {
  expect(getLocalisedStringFromLocaleObject(texts, locale, 'en-US')).toBe(expected);
});
