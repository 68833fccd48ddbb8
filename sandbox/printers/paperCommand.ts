/*
 * Describes a valid print request, a target and a list of commands; the `type` of each command
 * decides which other fields it must have.
 */
import { bool, byType, list, num, oneOf, optional, record, type Schema, text } from '../../src/api/contract/schema';
import type { PaperCommand } from '../../src/platform/printers/openPrintServer';

const align = oneOf('left', 'center', 'right');

const paperCommand: Schema<PaperCommand> = byType({
  feed: { lines: num },
  text: { text, align, bold: bool, underline: bool, width: num, height: num },
  image: { align, width: num, height: num, name: optional(text), png: optional(text) },
});

/** The body of a print request. */
export const printRequest = record({ target: text, commands: list(paperCommand) });
