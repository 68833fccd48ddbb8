import type { PermissionStatus } from '@/platform/permissions/contract';
import type { PrinterModules } from './contract';

interface FakePrinterModules extends PrinterModules {
  /** What the printer modules were asked, in order: each call's name, then its arguments. */
  calls: unknown[][];
  /** Tests answer a call in their own way: late, never, with an error. */
  answers: Record<string, () => unknown>;
  permissionAnswers: Record<string, PermissionStatus>;
  reset(): void;
}

const call =
  <Answer>(name: string, usual: Answer) =>
  async (...args: unknown[]) => {
    printerModules.calls.push([name, ...args]);
    const answer = printerModules.answers[name];
    return (answer ? await answer() : usual) as Answer;
  };

/** One Epson printer is in reach, and none of Sunmi's. */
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
