import { combineEpics } from '@/foundation/effects/combineEpics';
import { createAppServices } from '@/getApp';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { printerModules } from '@/platform/printers/index.fake';
import { openPrintServer } from '@/platform/printers/openPrintServer';
import { createSoftwareEpson } from '@/platform/printers/softwareEpson';
import { PrinterService } from '@/printing/PrinterService';
import { printerTable } from '@/printing/printerTable';
import { allEpics } from '@/rdx/allEpics';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { restoreState, saveChanges } from '@/rdx/savedState/savedState';
import { startOnSandbox } from '@/rdx/testing/startOnSandbox';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import {
  printOrderReceiptAsyncAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
} from './slice';

const KITCHEN = 'SIM:kitchen';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
  printerModules.Printer = createSoftwareEpson(openPrintServer(sandbox.url));
});
afterAll(() => sandbox.close());

/** Starts the whole app without its screens, signs in, and sets up a printer. */
const startInKitchen = async () => {
  const services = await createAppServices();
  // The search for a built-in printer takes four seconds.
  const printerService = new PrinterService({ ...printerTable, Sunmi: printerTable.Console });
  const epic = combineEpics(...allEpics);
  const app = await startOnSandbox(sandbox, { epic, services: { ...services, printerService } });
  app.dispatch(setPrintingEnabledInSettingsAction(true));
  app.dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
  await app.until(({ printer }) => printer.activePrinter?.identifier === KITCHEN);
  return app;
};

const readPapers = () =>
  sandbox.operator
    .readPrintJobs()
    .map(({ commands }) => commands.map((command) => (command.type === 'text' ? command.text : '')).join(''));

/** Removes the remaining time, which differs between two receipts of the same order. */
const leaveOutTime = (paper?: string) => paper?.replace(/\d+ minutes .*/, '');

test('accepted orders are printed automatically, completely and in order, and again by hand', async () => {
  const { dispatch, getState, actions, until, providerIds } = await startInKitchen();
  const [provider_id = 0] = providerIds;
  sandbox.operator.setPrinter({ target: KITCHEN, delay_ms: 20 });
  const orderIds = Array.from({ length: 10 }, () => String(sandbox.operator.addOrder({ provider_id }).order_id));
  await until(({ order }) => orderIds.every((id) => order.ordersMap[id]));
  for (const order_id of orderIds) dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id } }));

  const ends = () => actions.filter(printOrderReceiptAsyncAction.success.match).map(({ payload }) => payload.orderId);
  await until(() => ends().length === orderIds.length);
  expect([...ends()].sort()).toEqual([...orderIds].sort());
  const papers = readPapers();
  for (const [index, orderId] of ends().entries()) {
    const order = getState().order.ordersMap[orderId];
    expect(papers[index]).toContain(`order #${order?.order_reference_id}\n`);
    expect(papers[index]).toContain('15 minutes (');
    expect(papers[index]).toMatch(/\nTotal .*\n$/);
  }

  const [orderId = ''] = ends();
  dispatch(printOrderReceiptAsyncAction.request({ orderId }));
  await until(({ printer }) => printer.printingRequestState === 'success');
  expect(readPapers().slice(orderIds.length).map(leaveOutTime)).toEqual([leaveOutTime(papers[0])]);

  sandbox.operator.setPrinter({ target: KITCHEN, status: 'no_paper' });
  dispatch(printOrderReceiptAsyncAction.request({ orderId }));
  await until(({ printer }) => printer.printingRequestState === 'failure');
  expect(alertDialog.messages).toEqual(['Error: The printer “TM-m30” is out of paper']);
});

test('whenever the app ends, the next run knows whether a receipt is missing or was printed', async () => {
  sandbox.operator.setPrinter({ target: KITCHEN, status: 'ready' });
  const app = await startInKitchen();
  saveChanges(app);
  const order_id = String(sandbox.operator.addOrder({ provider_id: app.providerIds[0] ?? 0 }).order_id);
  await app.until(({ order }) => Boolean(order.ordersMap[order_id]));

  const saved: unknown[] = [];
  const note = (moment: string) => {
    const { owedReceipts, printedReceipts } = restoreState().printer ?? {};
    saved.push([moment, owedReceipts, printedReceipts]);
  };
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation((url, request) => {
    if (String(url).includes('/acceptOrder')) note('accept');
    return fetch(url, request);
  });
  const { print } = PrinterService.prototype;
  jest.spyOn(PrinterService.prototype, 'print').mockImplementation(function (this: PrinterService, ...receipt) {
    note('print');
    return print.apply(this, receipt);
  });
  app.dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id } }));
  await app.until(({ printer }) => printer.printingRequestState === 'success');
  expect(saved).toEqual([
    ['accept', [order_id], []],
    ['print', [order_id], [order_id]],
  ]);
});
