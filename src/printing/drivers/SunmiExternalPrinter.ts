import { printerModules } from '@/platform/printers';
import { type PrinterDriver, type PrinterInfo, PrinterStatus, type ReceiptOperation } from '../types';
import { alignments, makeSunmiLayout, sendJob, toLineBreaks, toLines, toRawData } from './sunmi';

const TIMED_OUT = 'operation time out!';

const printerInfo: PrinterInfo = {
  name: 'Sunmi ExternalPrinter',
  identifier: 'sunmi-external',
  type: 'SunmiExternal',
};

/** The ESC/POS command "GS ( E" with the number and the value of a setting. */
const toSetting = (setting: number, value: number) => toRawData(29, 40, 69, 3, 0, 6, setting, value);

const UTF_8 = toSetting(3, 1);

/** The width of Latin letters, then of Chinese, Japanese and Korean ones, then of all others. */
const letterSizes: Record<number, [number, number, number]> = { 2: [15, 30, 30], 3: [19, 38, 38] };
const getFontSettings = (scale: number) => {
  const [latin, cjk, other] = letterSizes[scale] ?? [13, 26, 26];
  return [toSetting(10, latin), toSetting(11, cjk), toSetting(12, other)];
};

const printOperation = (operation: ReceiptOperation): unknown[] => {
  const printer = printerModules.SunmiExternalPrinterModule;
  switch (operation.type) {
    case 'feedLine':
      return [printer.printText(toLineBreaks(operation.payload.height))];
    case 'addText': {
      const { text, align, bold, scale } = operation.payload;
      return [
        ...getFontSettings(scale).map((setting) => printer.sendRawData(setting)),
        bold && printer.setBold(true),
        printer.setAlignMode(alignments[align]),
        printer.printText(toLines(text)),
        bold && printer.setBold(false),
      ];
    }
    case 'addImageData': {
      const { encodedData, width, height, align } = operation.payload;
      return [printer.setAlignMode(alignments[align]), printer.printBitmap(encodedData, width, height)];
    }
    case 'addImage':
      return [];
  }
};

const printAll = (operations: ReceiptOperation[]) => [
  printerModules.SunmiExternalPrinterModule.sendRawData(UTF_8),
  ...operations.flatMap(printOperation),
];

const attemptToInitPrinter = async () => {
  const printer = printerModules.SunmiExternalPrinterModule;
  if (!(await printer.isConnected())) return false;
  const { isSuccess, errorMessage } = await printer.printerInit();
  // Disconnects a dead connection, so that the search makes a new one.
  if (!isSuccess && errorMessage === TIMED_OUT) Promise.resolve(printer.disconnectPrinter()).catch(() => {});
  return isSuccess;
};

const connect = async () => {
  const printer = printerModules.SunmiExternalPrinterModule;
  return Boolean(await printer.setBTPrinter()) && (await printer.connect()) && (await attemptToInitPrinter());
};

/** A Sunmi printer that is paired over Bluetooth. The search connects it, and jobs use that connection. */
export const SunmiExternalPrinter: PrinterDriver = {
  async startDiscovery() {
    if (!(await attemptToInitPrinter()) && !(await connect())) throw new Error('No Bluetooth printer');
    return [printerInfo];
  },
  getLayoutSettings: () => makeSunmiLayout(27),
  async ping() {
    try {
      const isConnected = await printerModules.SunmiExternalPrinterModule.isConnected();
      return isConnected ? PrinterStatus.ok : PrinterStatus.failed;
    } catch {
      return PrinterStatus.failed;
    }
  },
  print: async (_printer, operations, signal) =>
    sendJob(printerModules.SunmiExternalPrinterModule.isConnected(), () => printAll(operations), signal),
};
