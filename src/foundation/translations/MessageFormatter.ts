import type { ReactNode } from 'react';
import type { MessageId } from '@/foundation/keys/messageIds';

/** Values of a message's placeholders. One without a value is left empty. */
export type MessageValues = Readonly<Record<string, string | number | null | undefined>>;

/** Values that may also be elements, or functions that render the text inside a tag of that name. */
export type RichMessageValues = Readonly<Record<string, ReactNode | ((chunks: ReactNode[]) => ReactNode)>>;

/** Formats the messages of the app in one language. */
export interface MessageFormatter {
  readonly locale: string;
  formatMessage(message: { id: MessageId }, values?: MessageValues): string;
  formatMessage(message: { id: MessageId }, values?: RichMessageValues): ReactNode;
}
