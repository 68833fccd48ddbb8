/*
 * Checks which text the formatter picks for an id (remote, built-in or English source) and how it
 * fills in values, plurals and tags. The ids come from the global `$tk`, and the expected texts
 * are those of the real source table, so editing a source text can fail a test here.
 */
import type { MessageId } from '@/foundation/keys/messageIds';
import { createMessageFormatter } from './createMessageFormatter';
import type { MessageValues } from './MessageFormatter';

const { Sound, IncmingOrderAlert, Login, OrderHistory } = $tk.screens;
const { numberOfOutOfStockItems } = $tk.components.OutOfStockReminder;

// The first text has no braces or tags, so it is returned unparsed and keeps its apostrophe. In
// the last one, `undefined` leaves a gap instead of throwing.
it.each<[id: MessageId, values: MessageValues, text: string]>([
  [Login.dontKnowPassword, {}, "Don't know the password"],
  [$tk.global.symbols.reference, { id: 42 }, '#42'],
  [numberOfOutOfStockItems, { value: 1 }, ' 1 item '],
  [numberOfOutOfStockItems, { value: 3 }, ' 3 items '],
  [IncmingOrderAlert.unacceptedOrders, { count: 0 }, 'Unaccepted orders'],
  [Login.version, { version: '5.1', distro: undefined }, '5.1, , '],
])('writes %s with %j', (id, values, expected) => {
  expect(createMessageFormatter('en-US').formatMessage({ id }, values)).toBe(expected);
});

it('uses the plural form that fits the number', () => {
  const write = (defaultDurationSeconds: number) =>
    createMessageFormatter('en-US').formatMessage({ id: Sound.longerStartPrepSoundToggle }, { defaultDurationSeconds });
  // Only the end is compared, so the rest of the sentence may change.
  expect([write(1), write(6)]).toEqual([expect.stringMatching(/ 1 second\)$/), expect.stringMatching(/ 6 seconds\)$/)]);
});

it('shows the English source where a language has no text', () => {
  const { formatMessage } = createMessageFormatter('id-ID');
  expect(formatMessage({ id: Login.password })).toBe('Password');
  // Indonesian has no separate singular. "1 item" comes out because the source text is parsed with
  // the rules of en-US, not those of id-ID.
  expect(formatMessage({ id: numberOfOutOfStockItems }, { value: 1 })).toBe(' 1 item ');
});

it('remote texts override the built-in ones, with the plural rules of their language', () => {
  const text = '{value, plural, one {# заказ} few {# заказа} other {# заказов}}';
  const { formatMessage } = createMessageFormatter('ru-RU', {}, { [numberOfOutOfStockItems]: text });
  const write = (value: number) => formatMessage({ id: numberOfOutOfStockItems }, { value });
  // In Russian, 1 and 21 are "one" and 3 is "few". 11 is "many", which the text doesn't have, so
  // it takes "other".
  expect([1, 3, 11, 21].map(write)).toEqual(['1 заказ', '3 заказа', '11 заказов', '21 заказ']);
});

it('lets the caller render the text inside a tag', () => {
  const em = (chunks: unknown[]) => `*${chunks}*`;
  const text = createMessageFormatter('en-US').formatMessage(
    { id: OrderHistory.deductionsSection.disputeInfo },
    { em },
  );
  // A plain string, because `em` returns one and the formatter joins neighbouring strings.
  expect(text).toBe('You can dispute deductions in the *Tarv Food Partner Portal*');
});
