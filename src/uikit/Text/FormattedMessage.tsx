import { createElement, Fragment, memo, type ReactNode } from 'react';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { MessageValues, RichMessageValues } from '@/foundation/translations/MessageFormatter';
import { useIntl } from '@/foundation/translations/useIntl';

/** Values of a message's placeholders, all of them plain. */
export type PrimitiveIntlValuesMap = MessageValues;

/** Values that may also be elements, drawn in their place in the message. */
export type IntlValuesMap = RichMessageValues;

const LONGEST_WORD = 200;
const BREAK = '\u200B';
/** An accent or a vowel sign stays with its letter, and an emoji in one piece. */
const TOO_LONG = new RegExp(`\\S{${LONGEST_WORD}}(?:\\p{M}|\\u200D\\S)*`, 'gu');

/**
 * The screen stands still for seconds while it looks for line ends in a word of thousands of letters. It gets some that
 * nobody sees. Nothing is left out: Chinese, Japanese and Thai write whole notes without a blank.
 */
export const breakLongWords = (content: ReactNode) =>
  typeof content === 'string' && content.length > LONGEST_WORD ? content.replace(TOO_LONG, `$&${BREAK}`) : content;

interface FormattedMessageProps {
  id: MessageId;
  values?: IntlValuesMap;
}

/** A message in the app's language; elements among its values stand in their places. */
export const FormattedMessage = memo(function FormattedMessage({ id, values }: FormattedMessageProps) {
  const message = useIntl().formatMessage({ id }, values);
  return Array.isArray(message) ? createElement(Fragment, null, ...message) : breakLongWords(message);
});
