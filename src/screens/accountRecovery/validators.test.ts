import { createPasswordConfirmationValidator, createPasswordValidator, validateEmailAddress } from './validators';

const read = (validate: typeof validateEmailAddress, text: string) =>
  validate(text)?.errorIntlId.replace(/^.*\./, '') ?? 'fine';

test.each([
  ['', 'emailIsBlank'],
  ['a', 'emailIsNotValid'],
  ['bar@example.org', 'fine'],
  ['.Front_desk+bar-2@my-kitchen.co.uk', 'fine'],
  ['bar@example.org ', 'emailIsNotValid'],
  ['bar@example', 'emailIsNotValid'],
  ['bar@.example.org', 'emailIsNotValid'],
  ['bar@one@example.org', 'emailIsNotValid'],
  ['bár@example.org', 'emailIsNotValid'],
  ["o'bar@example.org", 'emailIsNotValid'],
])('the address "%s" is %s', (address, verdict) => {
  expect(read(validateEmailAddress, address)).toBe(verdict);
});

test.each([
  ['', 'blank'],
  ['Hot-Soup-7', 'minimumLength'],
  ['Hot-Soups-7', 'fine'],
  ['           ', 'mustContainUppercase'],
  ['Ähot-soups-7', 'mustContainUppercase'],
  ['HOT-SOUPS-7', 'mustContainLowercase'],
  ['Hot-Soup-Now', 'mustContainNumbers'],
  ['Hot Soups 7', 'mustContainSymbols'],
])('the password "%s" is %s', (password, verdict) => {
  expect(read(createPasswordValidator(11), password)).toBe(verdict);
});

test('every symbol on a keyboard meets the rule for symbols', () => {
  const symbols = [...'~`!@#$%^&*()_-+={[}]|\\:;"\'<,>.?/'];
  expect(symbols.filter((symbol) => createPasswordValidator(1)(`Aa1${symbol}`))).toEqual([]);
});

test.each([
  ['', 'blank'],
  ['hot-Soups-7', 'mismatch'],
  ['Hot-Soups-7 ', 'mismatch'],
  ['Hot-Soups-7', 'fine'],
])('the confirmation "%s" is %s', (confirmation, verdict) => {
  expect(read(createPasswordConfirmationValidator('Hot-Soups-7'), confirmation)).toBe(verdict);
});
