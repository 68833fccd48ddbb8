import type { ReactNode } from 'react';

/** Values of a message's placeholders, all of them plain. */
export type PrimitiveIntlValuesMap = Record<string, string | number>;

/** Values that may also be elements, drawn in their place in the message. */
export type IntlValuesMap = Record<string, ReactNode>;
