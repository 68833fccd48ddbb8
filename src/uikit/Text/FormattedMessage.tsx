import { createElement, Fragment, memo, type ReactNode } from 'react';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { MessageValues, RichMessageValues } from '@/foundation/translations/MessageFormatter';
import { useIntl } from '@/foundation/translations/useIntl';

/** Values of a message's placeholders, all of them plain. */
export type PrimitiveIntlValuesMap = MessageValues;

/** Values that may also be elements. */
export type IntlValuesMap = RichMessageValues;

const MAX_WORD_LENGTH = 200;
const ZERO_WIDTH_SPACE = '\u200B';
/** Doesn't separate a letter from its accents or vowel signs, nor the parts of an emoji. */
const TOO_LONG = new RegExp(`\\S{${MAX_WORD_LENGTH}}(?:\\p{M}|\\u200D\\S)*`, 'gu');

/** Keeps "12 345,00 €" on one line. If it broke after the 12, the next line would look like a whole price. */
const joinAmounts = (text: string) => text.replace(/(\d) (?=\d{3}(?!\d)|\p{Sc})/gu, '$1\u00A0');

/**
 * The layout of a word with thousands of letters blocks the screen for seconds, so long words get invisible places to break.
 * They aren't cut off, because Chinese, Japanese and Thai texts have no spaces at all.
 */
const breakLongWords = (text: string) =>
  text.length > MAX_WORD_LENGTH ? text.replace(TOO_LONG, `$&${ZERO_WIDTH_SPACE}`) : text;

/** Chooses where a text may break into lines. */
export const placeBreaks = (content: ReactNode) =>
  typeof content === 'string' ? breakLongWords(joinAmounts(content)) : content;

interface FormattedMessageProps {
  id: MessageId;
  values?: IntlValuesMap;
}

/** Renders a message in the app's language. */
export const FormattedMessage = memo(function FormattedMessage({ id, values }: FormattedMessageProps) {
  const message = useIntl().formatMessage({ id }, values);
  return Array.isArray(message) ? createElement(Fragment, null, ...message) : placeBreaks(message);
});
