import type { PermissionStatus } from '@/platform/permissions/contract';
import type { PrinterModules } from './contract';

interface FakePrinterModules extends PrinterModules {
  /** The calls of the printer modules, in order: each with its name, then its arguments. */
  calls: unknown[][];
  /** Results by the name of the call, with which tests make it slow, hang or fail. */
  answers: Record<string, () => unknown>;
  permissionAnswers: Record<string, PermissionStatus>;
  reset(): void;
}

const call =
  <Answer>(name: string, defaultAnswer: Answer) =>
  async (...args: unknown[]) => {
    printerModules.calls.push([name, ...args]);
    const answer = printerModules.answers[name];
    return (answer ? await answer() : defaultAnswer) as Answer;
  };

/** By default, one Epson printer is found and no Sunmi printer. */
export const printerModules: FakePrinterModules = {
  calls: [],
  answers: {},
  permissionAnswers: {},
  reset: () => Object.assign(printerModules, { calls: [], answers: {}, permissionAnswers: {} }),
  Printer: {
    getIsLocationEnabled: call('getIsLocationEnabled', true),
    startLookingForPrinter: call('startLookingForPrinter', 'Kitchen,TCP:1'),
    connectPrinter: call('connectPrinter', undefined),
    disconnectPrinter: call('disconnectPrinter', undefined),
    addFeedLines: call('addFeedLines', undefined),
    setTextAlignment: call('setTextAlignment', undefined),
    setTextStyle: call('setTextStyle', undefined),
    addTextLines: call('addTextLines', undefined),
    addImage: call('addImage', undefined),
    printBuffer: call('printBuffer', undefined),
  },
  SunmiInnerPrinterModule: {
    hasPrinter: call('hasPrinter', false),
    setAlignmentNoWait: call('setAlignmentNoWait', undefined),
    setFontSizeNoWait: call('setFontSizeNoWait', undefined),
    printOriginalTextNoWait: call('printOriginalTextNoWait', undefined),
    printBitmapNoWait: call('printBitmapNoWait', undefined),
    sendRAWDataNoWait: call('sendRAWDataNoWait', undefined),
  },
  SunmiExternalPrinterModule: {
    isConnected: call('isConnected', false),
    printerInit: call('printerInit', { isSuccess: true }),
    disconnectPrinter: call('disconnectExternalPrinter', undefined),
    setBTPrinter: call('setBTPrinter', undefined),
    connect: call('connect', false),
    printText: call('printText', undefined),
    setBold: call('setBold', undefined),
    setAlignMode: call('setAlignMode', undefined),
    printBitmap: call('printBitmap', undefined),
    sendRawData: call('sendRawData', undefined),
  },
  permissions: {
    location: ['coarse', 'fine'],
    bluetooth: ['bluetoothConnect', 'bluetoothScan'],
    request: async (ids) =>
      Object.fromEntries(ids.map((id) => [id, printerModules.permissionAnswers[id] ?? 'granted'])),
  },
};
