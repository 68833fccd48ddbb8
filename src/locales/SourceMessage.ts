/** What translators need to know about a message: where it is shown, what it says and how to read it. */
interface MessageContext {
  location: string;
  meaning: string;
}

interface PlaceholderNote {
  type: 'string' | 'number';
  meaning: string;
  examples: string;
}

/** One English message in ICU syntax, with notes for translators. Older messages have none, but the text "LEGACY_STRING". */
export interface SourceMessage {
  text: string;
  context: MessageContext | 'LEGACY_STRING';
  meta?: Readonly<Record<string, PlaceholderNote>>;
}

/** In the files of `source`, a message without notes is a plain text. */
export interface MessageTree {
  readonly [name: string]: string | SourceMessage | MessageTree;
}

export const isMessage = (value: unknown): value is string | SourceMessage =>
  typeof value === 'string' || (typeof value === 'object' && value !== null && 'text' in value && 'context' in value);

/** The same tree with a message record at every leaf. */
export type SourceTable<Tree> = {
  readonly [Name in keyof Tree]: Tree[Name] extends string | SourceMessage ? SourceMessage : SourceTable<Tree[Name]>;
};
