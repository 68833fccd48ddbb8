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

/**
 * The layout of a word with thousands of letters blocks the screen for seconds, so long words get invisible places to break.
 * They aren't cut off, because Chinese, Japanese and Thai texts have no spaces at all.
 */
export const breakLongWords = (content: ReactNode) =>
  typeof content === 'string' && content.length > MAX_WORD_LENGTH
    ? content.replace(TOO_LONG, `$&${ZERO_WIDTH_SPACE}`)
    : content;

interface FormattedMessageProps {
  id: MessageId;
  values?: IntlValuesMap;
}

/** Renders a message in the app's language. */
export const FormattedMessage = memo(function FormattedMessage({ id, values }: FormattedMessageProps) {
  const message = useIntl().formatMessage({ id }, values);
  return Array.isArray(message) ? createElement(Fragment, null, ...message) : breakLongWords(message);
});
