import type { SourceMessage } from './SourceMessage';
import type { messages } from './source/messages';

type Texts<Tree> = {
  readonly [Name in keyof Tree]?: Tree[Name] extends string | SourceMessage ? string : Texts<Tree[Name]>;
};

/** The texts of one language under the message ids of the source. Missing ones are shown in English. */
export type LocaleTable = Texts<typeof messages>;
