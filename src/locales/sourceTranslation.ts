import type { MessageTree, SourceMessage, SourceTable } from './SourceMessage';
import { messages } from './source/messages';

export const isSourceMessage = (value: MessageTree[string]): value is SourceMessage =>
  typeof value === 'object' && 'text' in value && 'context' in value;

const withNotes = (value: MessageTree[string]): MessageTree[string] => {
  if (typeof value === 'string') return { text: value, context: 'LEGACY_STRING' };
  if (isSourceMessage(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, withNotes(inner)]));
};

/** The English source table: stands in for every message that a locale's own table lacks. */
export const sourceTranslation = withNotes(messages) as SourceTable<typeof messages>;
