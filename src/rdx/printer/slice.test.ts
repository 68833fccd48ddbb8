import type { Action } from '@reduxjs/toolkit';
import type { PrinterInfo } from '@/printing/types';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { runOrderCommandAction } from '@/rdx/order/actions';
import {
  cleanupPrintersAction,
  type PrinterSliceState,
  printerReducer,
  printOrderReceiptAsyncAction,
  setActivePrinterByIdAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setOptionPrefixEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
  startPrintersDiscoveryAsyncAction,
} from './slice';

const { request, success, failure } = startPrintersDiscoveryAsyncAction;
const kitchen: PrinterInfo = { name: 'Kitchen', identifier: 'TCP:1', type: 'Epson' };
const counter: PrinterInfo = { name: 'Counter', identifier: 'TCP:2', type: 'Epson' };
const twin: PrinterInfo = { ...counter, name: 'Twin' };
const found = success([kitchen, counter, twin]);

const inUse = [
  found,
  setActivePrinterByIdAction('TCP:1'),
  setPrintingEnabledInSettingsAction(true),
  setAutomaticPrintingEnabledInSettingsAction(true),
  setOptionPrefixEnabledInSettingsAction(false),
];

test.each<[string, Action[], Partial<PrinterSliceState>]>([
  [
    'the first printer with the identifier becomes active',
    [found, setActivePrinterByIdAction('TCP:2')],
    { activePrinter: counter },
  ],
  [
    'an unknown identifier leaves no active printer',
    [...inUse, setActivePrinterByIdAction('TCP:9')],
    { activePrinter: undefined },
  ],
  [
    'a failed search keeps the printers known so far',
    [found, request(), failure(new Error('no network'))],
    {
      discoveredPrinters: [kitchen, counter, twin],
      discoveryRequestState: 'failure',
      discoveryRequestFailureReason: 'no network',
    },
  ],
  ['a failure without a reason', [failure(new Error(''))], { discoveryRequestFailureReason: null }],
  [
    'a new search removes the last reason',
    [failure(new Error('late')), request()],
    { discoveryRequestFailureReason: null },
  ],
  [
    'switching printing off keeps the settings for receipts',
    [...inUse, cleanupPrintersAction()],
    {
      enabledInSettings: false,
      automaticPrinting: true,
      enableOptionPrefix: false,
      discoveredPrinters: [],
      discoveryRequestState: 'unset',
      activePrinter: undefined,
    },
  ],
  [
    'after a restart, nothing counts as being printed',
    [printOrderReceiptAsyncAction.request({ orderId: '42-500' }), warmUpProviderAppAsyncAction.request(0)],
    { printingRequestState: 'unset' },
  ],
  [
    'print buttons do not wait for an unfinished print of the last run',
    [
      printOrderReceiptAsyncAction.request({ orderId: '500' }),
      warmUpProviderAppAsyncAction.request(0),
      printOrderReceiptAsyncAction.request({ orderId: '501' }),
      printOrderReceiptAsyncAction.failure({ orderId: '501', isAutomatic: false, error: 'cover open' }),
    ],
    { printingRequestState: 'failure' },
  ],
  [
    'however many receipts were printed, the last one is not owed again',
    [
      ...inUse,
      ...Array.from({ length: 150 }, (_, id) =>
        printOrderReceiptAsyncAction.request({ orderId: `${id}`, isAutomatic: true }),
      ),
      runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '149' } }),
    ],
    { owedReceipts: [] },
  ],
])('%s', (_, actions, expected) => {
  const state = actions.reduce(printerReducer, printerReducer.getInitialState());
  expect({ ...state, activePrinter: state.activePrinter }).toMatchObject(expected);
});
