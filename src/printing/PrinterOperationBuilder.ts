import { getSquareBracketBorderString, splitStringIntoLines, withoutControlCharacters } from './textLayout';
import type { ImageDataPayload, ImagePayload, PrinterLayoutSettings, ReceiptOperation, TextPayload } from './types';

type TextOptions = Pick<TextPayload, 'text'> & Partial<TextPayload>;
type Aligned<Payload extends { align: unknown }> = Omit<Payload, 'align'> & Partial<Pick<Payload, 'align'>>;

/** Collects the steps of one receipt. */
export class PrinterOperationBuilder {
  private readonly operations: ReceiptOperation[] = [];

  constructor(private readonly settings: PrinterLayoutSettings) {}

  getOperations() {
    return this.operations;
  }

  addSpacer(payload: { height: number }) {
    this.operations.push({ type: 'feedLine', payload });
  }

  /** Control characters are removed, because printers treat them as commands. */
  addText({ text, align = 'left', bold = false, scale = 1, underline = false }: TextOptions) {
    const printable = typeof text === 'string' ? withoutControlCharacters(text) : text.map(withoutControlCharacters);
    this.operations.push({ type: 'addText', payload: { text: printable, align, bold, scale, underline } });
  }

  /** Wraps long lines between words. The printer would break them anywhere, even within a time or a house number. */
  addCenteredText({ text, bold }: Pick<TextOptions, 'text' | 'bold'>) {
    const lines = [text].flat().flatMap((line) => splitStringIntoLines(line, this.settings.charactersPerLine));
    this.addText({ text: lines, align: 'center', bold });
  }

  addImage({ align = 'center', ...image }: Aligned<ImagePayload>) {
    this.operations.push({ type: 'addImage', payload: { ...image, align } });
  }

  addImageData({ align = 'center', ...image }: Aligned<ImageDataPayload>) {
    this.operations.push({ type: 'addImageData', payload: { ...image, align } });
  }

  addHorizontalLine() {
    this.addText({ text: '-'.repeat(this.settings.charactersPerLine) });
  }

  addStringWithSquareBrackets({ text }: { text: string }) {
    this.addText({ text: getSquareBracketBorderString(text, this.settings.charactersPerLine) });
  }
}
