import { printerModules } from '@/platform/printers/index.fake';
import { PrinterOperationBuilder } from '../PrinterOperationBuilder';
import type { PrinterDriver } from '../types';
import { EpsonPrinter } from './EpsonPrinter';
import { SunmiExternalPrinter } from './SunmiExternalPrinter';
import { SunmiInnerPrinter } from './SunmiInnerPrinter';

const kitchen = { name: 'Kitchen', identifier: 'TCP:1', type: 'Epson' } as const;
const { signal } = new AbortController();

const makeReceipt = (driver: PrinterDriver) => {
  const builder = new PrinterOperationBuilder(driver.getLayoutSettings(kitchen));
  builder.addSpacer({ height: 0.5 });
  builder.addImage({ name: 'logo', width: 300, height: 73 });
  builder.addImageData({ encodedData: 'iVBO', width: 250, height: 60 });
  builder.addText({ text: ['2 x Soup', '1 x Tea'], align: 'right', bold: true, scale: 2 });
  builder.addText({ text: 'Total' });
  builder.addSpacer({ height: 2 });
  return builder.getOperations();
};

const print = (driver: PrinterDriver) => driver.print(kitchen, makeReceipt(driver), signal);

beforeEach(() => printerModules.reset());

test('an Epson printer gets all steps in order, and is disconnected', async () => {
  await print(EpsonPrinter);
  expect(printerModules.calls).toEqual([
    ['connectPrinter', 'TCP:1'],
    ['addFeedLines', 0.5],
    ['setTextAlignment', 1],
    ['addImage', 'logo', 300, 73],
    ['setTextAlignment', 2],
    ['setTextStyle', 1, 0, 2],
    ['addTextLines', ['2 x Soup', '1 x Tea']],
    ['setTextAlignment', 0],
    ['setTextStyle', 0, 0, 1],
    ['addTextLines', ['Total']],
    ['addFeedLines', 2],
    ['printBuffer'],
    ['disconnectPrinter'],
  ]);
});

test('after a failed step the printer is disconnected, too, and the first error is reported', async () => {
  const fail = (message: string) => async () => {
    throw new Error(message);
  };
  printerModules.answers = { addTextLines: fail('cover open'), disconnectPrinter: fail('gone') };
  await expect(print(EpsonPrinter)).rejects.toThrow('cover open');
  expect(printerModules.calls.slice(-2)).toEqual([['addTextLines', ['2 x Soup', '1 x Tea']], ['disconnectPrinter']]);
});

/** Bytes in decimal. */
const raw = (...bytes: number[]) => Buffer.from(bytes).toString('base64');

test('the printer in a Sunmi device gets bold text between two commands', async () => {
  printerModules.answers = { hasPrinter: () => true };
  await print(SunmiInnerPrinter);
  expect(printerModules.calls).toEqual([
    ['hasPrinter'],
    ['printOriginalTextNoWait', ''],
    ['setAlignmentNoWait', 1],
    ['printBitmapNoWait', 'iVBO', 250, 60],
    ['printOriginalTextNoWait', '\n'],
    ['sendRAWDataNoWait', raw(27, 69, 1)],
    ['setAlignmentNoWait', 2],
    ['setFontSizeNoWait', 30],
    ['printOriginalTextNoWait', '2 x Soup\n1 x Tea\n'],
    ['sendRAWDataNoWait', raw(27, 69, 0)],
    ['setAlignmentNoWait', 0],
    ['setFontSizeNoWait', 25],
    ['printOriginalTextNoWait', 'Total\n'],
    ['printOriginalTextNoWait', '\n\n'],
  ]);
});

test('a Sunmi printer over Bluetooth gets UTF-8, and sizes for three kinds of letters', async () => {
  printerModules.answers = { isConnected: () => true };
  await print(SunmiExternalPrinter);
  const sizes = (...values: number[]) =>
    values.map((value, index) => ['sendRawData', raw(29, 40, 69, 3, 0, 6, 10 + index, value)]);
  expect(printerModules.calls).toEqual([
    ['isConnected'],
    ['sendRawData', raw(29, 40, 69, 3, 0, 6, 3, 1)],
    ['printText', ''],
    ['setAlignMode', 1],
    ['printBitmap', 'iVBO', 250, 60],
    ...sizes(15, 30, 30),
    ['setBold', true],
    ['setAlignMode', 2],
    ['printText', '2 x Soup\n1 x Tea\n'],
    ['setBold', false],
    ...sizes(13, 26, 26),
    ['setAlignMode', 0],
    ['printText', 'Total\n'],
    ['printText', '\n\n'],
  ]);
});

test.each([
  ['in the device', SunmiInnerPrinter, 'hasPrinter', 'printOriginalTextNoWait'],
  ['over Bluetooth', SunmiExternalPrinter, 'isConnected', 'printText'],
])('a receipt that a Sunmi printer %s does not get fails', async (_, driver, isThere, printText) => {
  await expect(print(driver)).rejects.toThrow('not connected');
  expect(printerModules.calls).toEqual([[isThere]]);

  const refuse = () => Promise.reject(new Error('service crashed'));
  printerModules.answers = { [isThere]: () => true, [printText]: refuse };
  await expect(print(driver)).rejects.toThrow('service crashed');
});

test('a search replaces a dead Bluetooth connection', async () => {
  const inits = [{ isSuccess: false, errorMessage: 'operation time out!' }, { isSuccess: true }];
  printerModules.answers = {
    isConnected: () => true,
    printerInit: () => inits.shift(),
    setBTPrinter: () => 'T2mini',
    connect: () => true,
  };
  expect(await SunmiExternalPrinter.startDiscovery()).toMatchObject([{ identifier: 'sunmi-external' }]);
  expect(printerModules.calls.map(([name]) => name)).toEqual([
    'isConnected',
    'printerInit',
    'disconnectExternalPrinter',
    'setBTPrinter',
    'connect',
    'isConnected',
    'printerInit',
  ]);
});
