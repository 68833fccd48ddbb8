import { type HorizontalAlign, type PrinterDriver, PrinterStatus, type ReceiptOperation } from '../types';

const WIDTH = 48;

const margins: Record<HorizontalAlign, (free: number) => number> = {
  left: () => 0,
  center: (free) => Math.floor(free / 2),
  right: (free) => free,
};

const render = (operation: ReceiptOperation): string => {
  switch (operation.type) {
    case 'feedLine':
      return ' ';
    case 'addText': {
      const { text, align } = operation.payload;
      const indent = (line: string) => ' '.repeat(Math.max(0, margins[align](WIDTH - line.length))) + line;
      return [text].flat().map(indent).join('\n');
    }
    case 'addImage':
      return ` >>> ${operation.payload.name} <<<`;
    case 'addImageData':
      return ` >>> ${operation.payload.encodedData} <<<`;
  }
};

/** Writes receipts as plain text. Searches never find it, so that staff can't choose it. */
export const createConsolePrinter = (printToConsole: (receipt: string) => void): PrinterDriver => ({
  async startDiscovery() {
    throw new Error('There is no printer to find');
  },
  getLayoutSettings: () => ({
    charactersPerLine: WIDTH,
    largeTextScale: 1,
    hasRoundedBubbleCorners: false,
    hasImageSupport: false,
  }),
  ping: async () => PrinterStatus.ok,
  print: async (_printer, operations) => printToConsole(operations.map(render).filter(Boolean).join('\n')),
});
