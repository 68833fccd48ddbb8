import { pause } from '@/foundation/pause';
import { printerModules } from '@/platform/printers';
import { type PrinterDriver, PrinterStatus, type ReceiptOperation } from '../types';
import { alignments, makeSunmiLayout, sendJob, toLineBreaks, toLines, toRawData } from './sunmi';

/** After the start, the device's printing service needs this long until it reports the printer. */
const SEARCH_MS = 4000;

// The ESC/POS command "ESC E".
const BOLD_ON = toRawData(27, 69, 1);
const BOLD_OFF = toRawData(27, 69, 0);

const fontSizes: Record<number, number> = { 2: 30, 3: 40 };
const getFontSize = (scale: number) => fontSizes[scale] ?? 25;

const printOperation = (operation: ReceiptOperation): unknown[] => {
  const printer = printerModules.SunmiInnerPrinterModule;
  switch (operation.type) {
    case 'feedLine':
      return [printer.printOriginalTextNoWait(toLineBreaks(operation.payload.height))];
    case 'addText': {
      const { text, align, bold, scale } = operation.payload;
      return [
        bold && printer.sendRAWDataNoWait(BOLD_ON),
        printer.setAlignmentNoWait(alignments[align]),
        printer.setFontSizeNoWait(getFontSize(scale)),
        printer.printOriginalTextNoWait(toLines(text)),
        bold && printer.sendRAWDataNoWait(BOLD_OFF),
      ];
    }
    case 'addImageData': {
      const { encodedData, width, height, align } = operation.payload;
      return [
        printer.setAlignmentNoWait(alignments[align]),
        printer.printBitmapNoWait(encodedData, width, height),
        printer.printOriginalTextNoWait('\n'),
      ];
    }
    case 'addImage':
      return [];
  }
};

/** The printer built into a Sunmi device. */
export const SunmiInnerPrinter: PrinterDriver = {
  async startDiscovery() {
    await pause(SEARCH_MS);
    if (!(await printerModules.SunmiInnerPrinterModule.hasPrinter())) throw new Error('No built-in printer');
    return [{ name: 'Sunmi InnerPrinter', identifier: 'sunmi', type: 'Sunmi' }];
  },
  getLayoutSettings: () => makeSunmiLayout(29),
  async ping() {
    try {
      return (await printerModules.SunmiInnerPrinterModule.hasPrinter()) ? PrinterStatus.ok : PrinterStatus.failed;
    } catch {
      return PrinterStatus.failed;
    }
  },
  print: async (_printer, operations, signal) =>
    sendJob(printerModules.SunmiInnerPrinterModule.hasPrinter(), () => operations.flatMap(printOperation), signal),
};
