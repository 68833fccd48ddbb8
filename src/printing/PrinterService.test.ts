import { device } from '@/platform/device/index.fake';
import { runtimePermissions } from '@/platform/permissions/index.fake';
import { printerModules } from '@/platform/printers/index.fake';
import { PrinterService } from './PrinterService';
import { printerTable } from './printerTable';
import type { PrinterInfo, ReceiptOperation } from './types';

const kitchen: PrinterInfo = { name: 'Kitchen', identifier: 'TCP:1', type: 'Epson' };

let service: PrinterService;

beforeEach(() => {
  jest.useFakeTimers();
  printerModules.reset();
  runtimePermissions.statuses = {};
  service = new PrinterService(printerTable);
});
afterEach(() => {
  jest.useRealTimers();
  Object.assign(device, { brand: 'Test', model: 'T2' });
});

const countCalls = (wanted: string) => printerModules.calls.filter(([name]) => name === wanted).length;

/** Records how and after how many seconds each receipt ends. */
const printReceipts = (...names: string[]) => {
  const start = Date.now();
  const ends: [string, string, number][] = [];
  const note = (name: string, end: string) => ends.push([name, end, (Date.now() - start) / 1000]);
  for (const name of names) {
    const payload = { text: name, align: 'left', bold: false, scale: 1, underline: false } as const;
    const receipt: ReceiptOperation[] = [{ type: 'addText', payload }];
    service.print(kitchen, receipt).then(
      () => note(name, 'printed'),
      (error: Error) => note(name, error.message),
    );
  }
  return ends;
};

const after = (seconds: number, error?: string) => () =>
  new Promise<void>((resolve, reject) => {
    setTimeout(() => (error ? reject(new Error(error)) : resolve()), seconds * 1000);
  });

describe('the printer does one thing at a time', () => {
  test('simultaneous receipts are printed one after another, and each has its own result', async () => {
    const prints = [after(3), after(2, 'no paper'), after(59), after(1)];
    printerModules.answers = { printBuffer: () => prints.shift()?.() };
    const ends = printReceipts('A', 'B', 'C', 'D');
    await jest.advanceTimersByTimeAsync(65_000);
    expect(ends).toEqual([
      ['A', 'printed', 3],
      ['B', 'no paper', 5],
      ['C', 'printed', 64],
      ['D', 'printed', 65],
    ]);
    expect(printerModules.calls.filter(([name]) => name === 'addTextLines')).toEqual(
      ['A', 'B', 'C', 'D'].map((name) => ['addTextLines', [name]]),
    );
    expect(printerModules.calls.map(([name]) => name)).toEqual(
      Array.from({ length: 4 }, () => [
        'connectPrinter',
        'setTextAlignment',
        'setTextStyle',
        'addTextLines',
        'printBuffer',
        'disconnectPrinter',
      ]).flat(),
    );
  });

  test('a receipt that hangs fails after a minute, and does not disturb the next', async () => {
    const connections = [after(61), after(5)];
    printerModules.answers = { connectPrinter: () => connections.shift()?.() };
    const ends = printReceipts('A', 'B');
    await jest.advanceTimersByTimeAsync(70_000);
    expect(ends).toEqual([
      ['A', 'The printer did not answer in time.', 60],
      ['B', 'printed', 65],
    ]);
    expect(printerModules.calls.map(([name]) => name).slice(0, 3)).toEqual([
      'connectPrinter',
      'disconnectPrinter',
      'connectPrinter',
    ]);
    expect([countCalls('addTextLines'), countCalls('disconnectPrinter')]).toEqual([1, 2]);
  });

  test('there is no limit to the receipts of a day', async () => {
    for (let receipt = 0; receipt < 150; receipt++) {
      printReceipts('A');
      await jest.advanceTimersByTimeAsync(0);
    }
    expect(countCalls('printBuffer')).toBe(150);
  });

  test('a search waits for receipts, but receipts do not wait for a search', async () => {
    printerModules.answers = { printBuffer: after(10) };
    const ends = printReceipts('A');
    const found = service.startDiscoveryForAllPrinterTypes();
    await jest.advanceTimersByTimeAsync(9000);
    expect([ends, countCalls('startLookingForPrinter')]).toEqual([[], 0]);
    await jest.advanceTimersByTimeAsync(2000);
    expect(countCalls('startLookingForPrinter')).toBe(1);
    printerModules.answers = {};
    const later = printReceipts('B');
    await jest.advanceTimersByTimeAsync(0);
    expect(later).toEqual([['B', 'printed', 0]]);
    await jest.advanceTimersByTimeAsync(3000);
    expect(await found).toEqual([kitchen]);
  });

  test('a ping waits for receipts, and fails after a minute', async () => {
    printerModules.answers = { printBuffer: after(10) };
    const ends = printReceipts('A');
    const ping = service.ping(kitchen);
    await jest.advanceTimersByTimeAsync(9_000);
    expect(countCalls('getIsLocationEnabled')).toBe(0);
    printerModules.answers.getIsLocationEnabled = () => new Promise(() => {});
    await jest.advanceTimersByTimeAsync(62_000);
    expect(ends).toHaveLength(1);
    expect(await ping).toBe('failed');
  });
});

test('a ping distinguishes a disabled location service from an unreachable printer', async () => {
  expect(await service.ping(kitchen)).toBe('ok');
  printerModules.answers = { connectPrinter: () => Promise.reject(new Error('off')) };
  expect(await service.ping(kitchen)).toBe('failed');
  printerModules.answers = { getIsLocationEnabled: () => false };
  expect(await service.ping(kitchen)).toBe('missedPermissions');
  printerModules.permissionAnswers = { fine: 'denied' };
  await expect(service.ping(kitchen)).rejects.toBe('missedPermissions');
});

test('a search covers every type of printer, with a time limit for each', async () => {
  const found = service.startDiscoveryForAllPrinterTypes();
  await jest.advanceTimersByTimeAsync(4000);
  expect(await found).toEqual([kitchen]);

  printerModules.answers = {
    startLookingForPrinter: () => new Promise(() => {}),
    hasPrinter: () => true,
    isConnected: () => true,
  };
  const others = service.startDiscoveryForAllPrinterTypes();
  await jest.advanceTimersByTimeAsync(30_000);
  expect((await others).map(({ type }) => type)).toEqual(['Sunmi', 'SunmiExternal']);
});

test.each([
  ['Acme', 'T2', {}, true],
  ['Acme', 'T2', { bluetoothScan: 'denied' }, false],
  ['Acme', 'T2', { bluetoothScan: 'never_ask_again' }, false],
  ['SUNMI', 'T2', { bluetoothScan: 'never_ask_again' }, true],
  ['SUNMI', 'T2', { bluetoothScan: 'denied' }, false],
  ['SUNMI', 'T2', { fine: 'never_ask_again' }, false],
  ['SUNMI', 'V2_PRO', { bluetoothScan: 'denied' }, true],
] as const)('on %s %s with the permissions %j, printers can be used: %s', async (brand, model, answers, expected) => {
  Object.assign(device, { brand, model });
  printerModules.permissionAnswers = answers;
  expect(await service.requestPermissions()).toBe(expected);
});
