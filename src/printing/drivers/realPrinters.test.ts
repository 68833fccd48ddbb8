import { createMessageFormatter } from '@/foundation/translations/createMessageFormatter';
import { createEpson, type EpsonDiscovery, type EpsonPrinting } from '@/platform/printers/epson';
import { printerModules } from '@/platform/printers/index.fake';
import { logoBase64 } from '@/platform/printers/logoBase64';
import type { PaperCommand, PrintServer } from '@/platform/printers/openPrintServer';
import { createSoftwareEpson } from '@/platform/printers/softwareEpson';
import { createSoftwareSunmiInner } from '@/platform/printers/softwareSunmi';
import { createSunmiInner, type SunmiPrinting } from '@/platform/printers/sunmi';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import { createFakeEpson, createFakeSunmi } from '../../../e2e/android/native/printers';
import type { PrinterStatus } from '../../../sandbox/printers/Printers';
import { PrinterService } from '../PrinterService';
import { printerTable } from '../printerTable';
import { createReceipt } from '../receipt/createReceipt';
import { richOrder } from '../testing/richOrder';
import type { PrinterInfo } from '../types';

const epson: PrinterInfo = { name: 'Kitchen', identifier: 'SIM:kitchen Kitchen', type: 'Epson' };
const sunmi: PrinterInfo = { name: 'Sunmi', identifier: 'sunmi', type: 'Sunmi' };

let status: PrinterStatus;
/** Called when the printer starts printing. */
let whilePrinting: () => void;
let papers: PaperCommand[][];
/** The number of print jobs that were sent to a printer. */
let attempts: number;
let faults: string[];
let epsonLibrary: EpsonPrinting;
let epsonDiscovery: EpsonDiscovery;
let mayUseBluetooth: boolean;
let sunmiLibrary: SunmiPrinting;
let service: PrinterService;

const server: PrintServer = {
  async list() {
    if (status === 'off') return [];
    return [
      { name: 'Kitchen', target: 'SIM:kitchen' },
      { name: 'Sunmi', target: 'sunmi' },
    ];
  },
  async print(_target, commands) {
    attempts += 1;
    whilePrinting();
    if (status !== 'ready') throw new Error(status);
    papers.push(commands);
  },
};

beforeEach(() => {
  jest.useFakeTimers();
  status = 'ready';
  whilePrinting = () => {};
  papers = [];
  attempts = 0;
  faults = [];
  const tablet: Parameters<typeof createFakeEpson>[0] = {
    expo: {
      async:
        (_label, _types, work) =>
        async (...args) =>
          work(...args),
    },
    fault: (text) => void faults.push(text),
    printers: {
      epson: createSoftwareEpson(server),
      sunmi: createSoftwareSunmiInner(server),
      readStatus: () => status,
    },
  };
  const { EscPosPrinter, EscPosPrinterDiscovery } = createFakeEpson(tablet);
  const { SunmiPrinterLibrary } = createFakeSunmi(tablet);
  epsonLibrary = EscPosPrinter;
  epsonDiscovery = EscPosPrinterDiscovery;
  mayUseBluetooth = true;
  sunmiLibrary = SunmiPrinterLibrary;
  printerModules.Printer = createEpson(
    () => EscPosPrinter,
    () => EscPosPrinterDiscovery,
    { order_printout_logo: logoBase64 },
    async () => mayUseBluetooth,
  );
  printerModules.SunmiInnerPrinterModule = createSunmiInner(() => SunmiPrinterLibrary);
  service = new PrinterService(printerTable);
});
afterEach(() => {
  jest.useRealTimers();
  expect(faults).toEqual([]);
});

const makeReceipt = (printer: PrinterInfo) => {
  const intl = createMessageFormatter('en-US');
  const options = { locale: 'en-US', isDarkKitchen: false, isPrintingCategoryNamesEnabled: true };
  return createReceipt(makeOrderInfo(richOrder), 1500, options, service.getLayoutSettings(printer), intl);
};
const print = (printer: PrinterInfo) => service.print(printer, makeReceipt(printer));

/** The number of receipts on each paper. */
const countReceipts = () => papers.map((paper) => JSON.stringify(paper).split('#A1B2').length - 1);

const refuse = () => Promise.reject(new Error('1'));

/** Ignores the size of pictures, because the Sunmi library prints them in another size than requested. */
const withoutSizes = (paper?: PaperCommand[]) =>
  paper?.map((command) => (command.type === 'image' ? { ...command, width: 0, height: 0 } : command));

test.each([
  ['Epson', epson],
  ['Sunmi', sunmi],
])('%s: the paper looks the same as in the sandbox', async (_, printer) => {
  await print(printer);
  printerModules.Printer = createSoftwareEpson(server);
  printerModules.SunmiInnerPrinterModule = createSoftwareSunmiInner(server);
  await print({ ...printer, identifier: 'SIM:kitchen' });
  const [real, ofSoftware] = papers;
  expect(withoutSizes(real)).toEqual(withoutSizes(ofSoftware));
  expect(countReceipts()).toEqual([1, 1]);
});

test.each([
  ['Epson', 'no_paper', epson, 'out of paper'],
  ['Epson', 'cover_open', epson, 'cover'],
  ['Epson', 'off', epson, 'does not answer'],
  ['Sunmi', 'no_paper', sunmi, 'out of paper'],
  ['Sunmi', 'cover_open', sunmi, 'cover'],
  ['Sunmi', 'off', sunmi, 'not connected'],
] as const)('%s, %s: the receipt fails, and is not printed later', async (_, problem, printer, reason) => {
  status = problem;
  await expect(print(printer)).rejects.toThrow(reason);
  expect(attempts).toBe(0);
  expect(await service.ping(printer)).toBe(problem === 'off' ? 'failed' : 'ok');

  status = 'ready';
  whilePrinting = () => {
    status = problem;
  };
  await expect(print(printer)).rejects.toThrow(problem === 'off' ? 'The printer' : reason);

  status = 'ready';
  whilePrinting = () => {};
  await print(printer);
  expect(countReceipts()).toEqual([1]);
});

test('a receipt interrupts a search, which still finds the printer', async () => {
  const search = printerModules.Printer.startLookingForPrinter();
  await jest.advanceTimersByTimeAsync(1000);
  await print(epson);
  expect(countReceipts()).toEqual([1]);
  expect(await search).toBe('Kitchen,SIM:kitchen Kitchen');
});

test.each([
  ['is off', true, 2],
  ['is forbidden', false, 1],
])('searches the network when Bluetooth %s', async (_, isPermitted, searches) => {
  mayUseBluetooth = isPermitted;
  const { startDiscovery } = epsonDiscovery;
  const start = jest.fn((filter) => ('portType' in filter ? startDiscovery(filter) : refuse()));
  epsonDiscovery.startDiscovery = start;
  const search = service.startDiscoveryForAllPrinterTypes();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await search).toContainEqual(epson);
  expect(start).toHaveBeenCalledTimes(searches);
});

test('printers on the network are identified by their MAC address, and listed once while they print', async () => {
  epsonDiscovery.onDiscovery = (listener) => {
    listener([
      { target: 'TCP:192.168.1.20', deviceName: 'TM-m30', macAddress: 'A4:EE:57:00:00:01' },
      { target: 'BT:00:01:90:00:00:02', deviceName: 'TM-P20', macAddress: '' },
    ]);
    return { remove() {} };
  };
  const search = printerModules.Printer.startLookingForPrinter();
  await jest.advanceTimersByTimeAsync(1000);
  await print({ ...epson, identifier: 'TCP:192.168.1.20 TM-m30' }).catch(() => {});
  expect((await search).split('\n')).toEqual([
    'TM-m30,TCP:A4:EE:57:00:00:01 TM-m30,TCP:192.168.1.20 TM-m30',
    'TM-P20,BT:00:01:90:00:00:02 TM-P20',
  ]);
});

test.each([
  ['TM-m30III', 48],
  ['TM-T88VI', 42],
  ['TM-P20II', 32],
])('the lines of a receipt are as long as the paper of a %s is wide', (name, width) => {
  const texts = makeReceipt({ ...epson, name }).flatMap((one) => (one.type === 'addText' ? one.payload.text : []));
  expect(Math.max(...texts.flatMap((text) => text.split('\n')).map((line) => line.length))).toBe(width);
});

test('Sunmi: a receipt fails if the paper runs out after the service has accepted it', async () => {
  sunmiLibrary.exitPrinterBuffer = async () => true;
  const printed = print(sunmi);
  await jest.advanceTimersByTimeAsync(10_000);
  await printed;
  const unfinished = print(sunmi).catch(String);
  await jest.advanceTimersByTimeAsync(1000);
  status = 'no_paper';
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await unfinished).toContain('out of paper');
});

test('a printed receipt succeeds even if the library never disconnects', async () => {
  epsonLibrary.disconnect = () => new Promise(() => {});
  await print(epson);
  const next = print(epson).catch(String);
  await jest.advanceTimersByTimeAsync(12_000);
  expect(await next).toContain('does not answer');
  expect(countReceipts()).toEqual([1]);
});

test('the library does not print the rest of a failed receipt with the next one', async () => {
  epsonLibrary.disconnect = refuse;
  status = 'no_paper';
  await expect(print(epson)).rejects.toThrow('out of paper');
  status = 'ready';
  await print(epson);
  expect(countReceipts()).toEqual([1]);
});

test('also prints on old printers without a cutter and with Latin letters only', async () => {
  Object.assign(epsonLibrary, { addTextLang: refuse, addCut: refuse });
  await print(epson);
  expect(countReceipts()).toEqual([1]);
  expect(faults.splice(0)).toEqual([expect.stringContaining('hangs from the printer')]);
});
