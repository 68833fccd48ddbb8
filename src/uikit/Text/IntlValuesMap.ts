import type { MessageValues, RichMessageValues } from '@/foundation/translations/MessageFormatter';

/** Values of a message's placeholders, all of them plain. */
export type PrimitiveIntlValuesMap = MessageValues;

/** Values that may also be elements, drawn in their place in the message. */
export type IntlValuesMap = RichMessageValues;
