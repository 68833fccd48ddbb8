import { bool, fits, list, num, oneOf, optional, record, type Schema, text } from '../../src/api/contract/schema';
import type { PaperCommand } from '../../src/platform/printers/PaperCommand';

const align = oneOf('left', 'center', 'right');

const fieldsByType = {
  feed: record({ lines: num }),
  text: record({ text, align, bold: bool, underline: bool, width: num, height: num }),
  image: record({ align, width: num, height: num, name: optional(text), png: optional(text) }),
} satisfies { [T in PaperCommand['type']]: Schema<Omit<Extract<PaperCommand, { type: T }>, 'type'>> };

const anyCommand = record({ type: oneOf('feed', 'text', 'image') });

const paperCommand: Schema<PaperCommand> = {
  inspect: (value, at) => (fits(anyCommand, value) ? fieldsByType[value.type] : anyCommand).inspect(value, at),
};

/** What an app sends to have something printed. */
export const printRequest = record({ target: text, commands: list(paperCommand) });
