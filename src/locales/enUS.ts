import type { LocaleTable } from './LocaleTable';
import type { MessageTree } from './SourceMessage';
import { messages } from './source/messages';
import { isSourceMessage } from './sourceTranslation';

// Messages with notes are newer than the locale tables: no table holds them, this one neither.
const pickLegacyTexts = (tree: MessageTree): object =>
  Object.fromEntries(
    Object.entries(tree).flatMap(([name, value]): [string, string | object][] => {
      if (typeof value === 'string') return [[name, value]];
      return isSourceMessage(value) ? [] : [[name, pickLegacyTexts(value)]];
    }),
  );

/** American English repeats the source. */
export const enUS: LocaleTable = pickLegacyTexts(messages);
