import { Subject, takeUntil } from 'rxjs';
import { AppApiClient } from '@/api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { createAppServices } from '@/createAppServices';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { createMessageFormatter } from '@/foundation/translations/createMessageFormatter';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { printerModules } from '@/platform/printers/index.fake';
import { openPrintServer } from '@/platform/printers/openPrintServer';
import { createSoftwareEpson } from '@/platform/printers/softwareEpson';
import { PrinterService } from '@/printing/PrinterService';
import { printerTable } from '@/printing/printerTable';
import { allEpics } from '@/rdx/allEpics';
import type { RootState } from '@/rdx/allReducers';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { authenticateAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { startStore } from '@/rdx/testing/startStore';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import {
  printOrderReceiptAsyncAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
} from './actions';

const KITCHEN = 'SIM:kitchen';
const testEnded$ = new Subject<void>();

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
  printerModules.Printer = createSoftwareEpson(openPrintServer(sandbox.url));
});
afterAll(async () => {
  testEnded$.next();
  await sandbox.close();
});

/** The whole app but for its screens, signed in, with a printer in the kitchen. */
const startApp = async () => {
  const services = await createAppServices();
  const apiClient = new AppApiClient({ apiBaseUrl: sandbox.url });
  const config = { ...services.config, pollingInterval: 20 };
  services.translations.setGlobalIntl(createMessageFormatter('en-US'));
  const store = startStore((...tools) => combineEpics(...allEpics)(...tools).pipe(takeUntil(testEnded$)), {
    ...services,
    apiClient,
    config,
    // The search for a built-in printer takes four seconds.
    printerService: new PrinterService({ ...printerTable, Sunmi: printerTable.Console }),
    sessionDependencies: createCredentialsSessionEpicDependencies(apiClient),
  });
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings: developerSettings });

  const until = (isReached: (state: RootState) => boolean) =>
    new Promise<void>((resolve) => {
      const check = () => {
        if (!isReached(store.getState())) return;
        unsubscribe();
        resolve();
      };
      const unsubscribe = store.subscribe(check);
      check();
    });
  const { username, password, provider_ids } = sandbox.operator.addAccount();
  store.dispatch(authenticateAsync.request({ username, password }));
  await until(selectIsUserLoggedIn);
  store.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  await until(({ order }) => order.isPolling);
  store.dispatch(setPrintingEnabledInSettingsAction(true));
  store.dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
  await until(({ printer }) => printer.activePrinter?.identifier === KITCHEN);
  return { ...store, until, providerId: provider_ids[0] ?? 0 };
};

/** The paper's lines, without the time that goes on between two receipts. */
const readPapers = () =>
  sandbox.operator.readPrintJobs().map(({ commands }) =>
    commands
      .map((command) => (command.type === 'text' ? command.text : ''))
      .join('')
      .replace(/^.* minutes .*$/m, ''),
  );

test('accepted orders print by themselves, whole and in order, and once more by hand', async () => {
  const { dispatch, getState, actions, until, providerId } = await startApp();
  sandbox.operator.setPrinter({ target: KITCHEN, delay_ms: 20 });
  const orderIds = Array.from({ length: 10 }, () =>
    String(sandbox.operator.addOrder({ provider_id: providerId }).order_id),
  );
  await until(({ order }) => orderIds.every((id) => order.ordersMap[id]));
  for (const order_id of orderIds) dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id } }));

  const ends = () => actions.filter(printOrderReceiptAsyncAction.success.match).map(({ payload }) => payload.orderId);
  await until(() => ends().length === orderIds.length);
  expect([...ends()].sort()).toEqual([...orderIds].sort());
  const papers = readPapers();
  for (const [index, orderId] of ends().entries()) {
    const order = getState().order.ordersMap[orderId];
    expect(papers[index]).toContain(`order #${order?.order_reference_id}\n`);
    expect(papers[index]).toMatch(/\nTotal .*\n$/);
  }

  const [orderId = ''] = ends();
  dispatch(printOrderReceiptAsyncAction.request({ orderId }));
  await until(({ printer }) => printer.printingRequestState === 'success');
  expect(readPapers().slice(orderIds.length)).toEqual([papers[0]]);

  sandbox.operator.setPrinter({ target: KITCHEN, status: 'no_paper' });
  dispatch(printOrderReceiptAsyncAction.request({ orderId }));
  await until(({ printer }) => printer.printingRequestState === 'failure');
  expect(alertDialog.titles).toEqual(['Error: The printer “Kitchen” is out of paper']);
});
