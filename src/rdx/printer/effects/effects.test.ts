import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { translationsService } from '@/foundation/translations';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { appLife } from '@/platform/appLife/index.fake';
import { printerModules } from '@/platform/printers/index.fake';
import { PrinterService } from '@/printing/PrinterService';
import { printerTable } from '@/printing/printerTable';
import type { PrinterInfo } from '@/printing/types';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import {
  fetchOrdersAsyncAction,
  runOrderCommandAction,
  setClientStoredPreparationDurationAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import { makeOrderInfo, makePollingOrder, mapOrders } from '@/rdx/order/testing/orders';
import type { PollingOrdersMap } from '@/rdx/order/types';
import {
  fixActivePrinterAction,
  type PrinterSliceState,
  printOrderReceiptAsyncAction,
  setActivePrinterAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
  startPrintersDiscoveryAsyncAction,
} from '@/rdx/printer/slice';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { printerEpics } from './index';

const kitchen: PrinterInfo = { name: 'Kitchen', identifier: 'TCP:1', type: 'Epson' };
const bar: PrinterInfo = { name: 'Bar', identifier: 'TCP:2', type: 'Epson' };
const SEARCH_MS = 4000;
const never = () => new Promise<never>(() => {});

const start = (saved?: PrinterSliceState) => {
  const appLog = new AppLogService();
  const printOperation = jest.spyOn(appLog, 'printOperation').mockResolvedValue();
  const printerService = new PrinterService(printerTable);
  const services = { appLog, printerService, translations: translationsService };
  const store = startStore(printerEpics, services, saved && { printer: saved });
  const printer = () => store.getState().printer;
  return { ...store, printer, printerService, printOperation };
};

/** Switches printing on, waits for the search that this starts, and chooses a printer. */
const startWithPrinter = async (active = kitchen) => {
  const app = start();
  app.dispatch(setPrintingEnabledInSettingsAction(true));
  await jest.advanceTimersByTimeAsync(SEARCH_MS);
  app.dispatch(setActivePrinterAction(active));
  return app;
};

beforeEach(() => {
  jest.useFakeTimers();
  printerModules.reset();
  alertDialog.messages = [];
});
afterEach(() => jest.useRealTimers());

test.each<[string, () => unknown, Partial<PrinterSliceState>]>([
  ['a single printer is chosen', () => 'Kitchen,TCP:1', { discoveryRequestState: 'success', activePrinter: kitchen }],
  [
    'among several, staff choose',
    () => 'Kitchen,TCP:1\nBar,TCP:2',
    { discoveredPrinters: [kitchen, bar], activePrinter: undefined },
  ],
  [
    'none was found',
    () => 'nonsense',
    { discoveryRequestState: 'failure', discoveryRequestFailureReason: 'Missed printer info' },
  ],
])('printing is switched on: %s', async (_, answer, expected) => {
  const { dispatch, printer } = start();
  printerModules.answers = { startLookingForPrinter: answer };
  dispatch(setPrintingEnabledInSettingsAction(true));
  expect(printer().discoveryRequestState).toBe('waiting');
  await jest.advanceTimersByTimeAsync(SEARCH_MS);
  expect({ activePrinter: undefined, ...printer() }).toMatchObject(expected);
  dispatch(setPrintingEnabledInSettingsAction(false));
  expect(printer()).toMatchObject({ discoveryRequestState: 'unset', discoveredPrinters: [] });
});

test('a printer stored by an earlier version stays selected among several, with its new id', async () => {
  const { dispatch, printer } = await startWithPrinter();
  printerModules.answers = { startLookingForPrinter: () => 'Bar,TCP:2\nKitchen,TCP:A4,TCP:1' };
  dispatch(startPrintersDiscoveryAsyncAction.request());
  await jest.advanceTimersByTimeAsync(SEARCH_MS);
  expect(printer().activePrinter?.identifier).toBe('TCP:A4');
});

test('a search fails when staff do not answer the permission request, and the next one runs', async () => {
  const { dispatch, printer, printerService } = start();
  jest.spyOn(printerService, 'requestPermissions').mockImplementationOnce(never);
  dispatch(setPrintingEnabledInSettingsAction(true));
  dispatch(startPrintersDiscoveryAsyncAction.request());
  await jest.advanceTimersByTimeAsync(10_000);
  expect(printer().discoveryRequestFailureReason).toBe('Permission request timed out');
  await jest.advanceTimersByTimeAsync(SEARCH_MS);
  expect(printer().activePrinter).toEqual(kitchen);
});

test.each<[string, Record<string, () => unknown>, Partial<PrinterSliceState>]>([
  ['responds', {}, { discoveredPrinters: [bar], discoveryRequestState: 'success' }],
  ['is off', { connectPrinter: () => Promise.reject(new Error('off')) }, { discoveredPrinters: [kitchen] }],
  [
    'is inaccessible to the app',
    { getIsLocationEnabled: () => false },
    { discoveryRequestState: 'failure', discoveryRequestFailureReason: 'Missed permissions' },
  ],
])('when the app starts, its printer %s', async (_, answers, expected) => {
  const { dispatch, printer } = await startWithPrinter(bar);
  printerModules.answers = answers;
  dispatch(warmUpProviderAppAsyncAction.request(0));
  await jest.advanceTimersByTimeAsync(0);
  expect(printer()).toMatchObject(expected);
});

test('a ping without permissions leads to a search', async () => {
  const { dispatch, printer } = await startWithPrinter(bar);
  printerModules.permissionAnswers = { fine: 'denied' };
  dispatch(warmUpProviderAppAsyncAction.request(0));
  await jest.advanceTimersByTimeAsync(0);
  expect(printer().discoveryRequestState).toBe('waiting');
  await jest.advanceTimersByTimeAsync(SEARCH_MS);
  expect(printer().activePrinter).toEqual(kitchen);
});

const { type: _, ...untyped } = kitchen;

test.each<[string, PrinterInfo, PrinterInfo]>([
  ['stored by an older version gets its type', untyped as PrinterInfo, kitchen],
  ['of another type stays unchanged', { ...kitchen, type: 'Sunmi' }, { ...kitchen, type: 'Sunmi' }],
])('a printer %s', async (_case, kept, expected) => {
  const { dispatch, printer } = await startWithPrinter(kept);
  dispatch(fixActivePrinterAction());
  expect(printer().activePrinter).toEqual(expected);
});

test('each receipt reports its own result, and print buttons wait for the last', async () => {
  const { dispatch, printer, printOperation } = await startWithPrinter();
  dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo()) }));
  const ends = [undefined, Promise.reject(new Error('cover open')), never()];
  printerModules.answers = { printBuffer: () => ends.shift() };
  const print = (orderId: string, isAutomatic?: boolean) =>
    dispatch(printOrderReceiptAsyncAction.request({ orderId, isAutomatic }));
  print('500', true);
  print('500');
  print('unknown');
  print('500');

  await jest.advanceTimersByTimeAsync(59_000);
  expect(printer().printingRequestState).toBe('waiting');
  await jest.advanceTimersByTimeAsync(1000);
  expect(printer().printingRequestState).toBe('failure');
  expect(
    printOperation.mock.calls.map(([end, fields]) => [end, fields.orderId, fields.isAutomatic, fields.error]),
  ).toEqual([
    ['ReceiptPrintFailed', 'unknown', false, 'Error: The order to print is gone'],
    ['ReceiptPrintSucceeded', '500', true, undefined],
    ['ReceiptPrintFailed', '500', false, 'Error: cover open'],
    ['ReceiptPrintFailed', '500', false, 'Error: The printer did not answer in time.'],
  ]);
  expect(alertDialog.messages).toHaveLength(3);
});

test.each([
  ['for receipts that are being printed, because the next run would print them again', 2000, 4000],
  ['five seconds for a printer that hangs', 20_000, 5000],
])('a restart waits %s', async (_, printingTime, restartTime) => {
  appLife.reset();
  const { dispatch } = await startWithPrinter();
  dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo()) }));
  const print = () => new Promise((resolve) => setTimeout(resolve, printingTime));
  printerModules.answers = { printBuffer: print };
  dispatch(printOrderReceiptAsyncAction.request({ orderId: '500' }));
  ExitAppUtil.restartApp();
  await jest.advanceTimersByTimeAsync(1000);
  dispatch(printOrderReceiptAsyncAction.request({ orderId: '500' }));
  await jest.advanceTimersByTimeAsync(restartTime - 1001);
  expect(appLife.ends).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(appLife.ends).toEqual(['restart']);
});

test('receipts that are missing when the app ends are printed once, by the next run, when a poll lists their orders', async () => {
  const first = await startWithPrinter();
  first.dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
  const ids = ['500', '501', '502-1', '503'];
  const accept = (orderId: string) =>
    first.dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: orderId } }));
  const agree = (orderId: string) =>
    first.dispatch(setClientStoredPreparationDurationAction({ orderId, preparationDuration: 900 }));
  const orders = ids.map((id) =>
    // The platform has never received the command for the last one.
    makeOrderInfo({ full_order_id: id, state: id === '503' ? 'waiting_confirmation' : 'preparing' }),
  );
  first.dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }));
  accept('500');
  agree('500');
  await jest.advanceTimersByTimeAsync(1000);
  const printed = first.printer();
  printerModules.answers = { printBuffer: never };
  accept('501');
  agree('501');
  accept('502-1');
  accept('503');

  const run = async (saved: PrinterSliceState) => {
    const { actions, dispatch, printer } = start(saved);
    const listReceipts = () =>
      actions.filter(printOrderReceiptAsyncAction.request.match).map(({ payload }) => payload.orderId);
    const poll = (pollingMap: PollingOrdersMap) =>
      dispatch(
        updatePollingMapFromAnnouncePollingResponse({ announcePollingResponse: makePollingAnnouncement(), pollingMap }),
      );
    dispatch(warmUpProviderAppAsyncAction.request(0));
    // All these orders have the same number.
    const pollingMap = { 500: makePollingOrder() };
    poll(pollingMap);
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }));
    poll({});
    expect(listReceipts()).toEqual([]);
    poll(pollingMap);
    await jest.advanceTimersByTimeAsync(0);
    return { printer, receipts: listReceipts() };
  };
  const second = await run(first.printer());
  expect(second.receipts).toEqual(['501', '502-1']);
  expect((await run(second.printer())).receipts).toEqual([]);
  expect((await run(printed)).receipts).toEqual([]);
});

test('without a printer, a receipt fails at once, and staff see an alert', () => {
  const { dispatch, printer, printOperation } = start();
  dispatch(printOrderReceiptAsyncAction.request({ orderId: '500' }));
  expect(printer().printingRequestState).toBe('failure');
  expect(printOperation).toHaveBeenCalledWith('ReceiptPrintFailed', {
    orderId: '500',
    isAutomatic: false,
    error: 'Error: Missed active printer',
  });
  expect(alertDialog.messages).toEqual(['Error: Missed active printer']);
});
