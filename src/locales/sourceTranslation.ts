import { mapLeaves } from '@/foundation/keys/transform';
import { isMessage, type SourceMessage, type SourceTable } from './SourceMessage';
import { messages } from './source/messages';

const withNotes = (message: string | SourceMessage): SourceMessage =>
  typeof message === 'string' ? { text: message, context: 'LEGACY_STRING' } : message;

/** The English source table, which is the fallback for messages that a locale's own table lacks. */
export const sourceTranslation = mapLeaves(messages, isMessage, withNotes) as SourceTable<typeof messages>;
