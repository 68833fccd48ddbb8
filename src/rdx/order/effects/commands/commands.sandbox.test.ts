/*
 * Runs the app against a sandbox platform and accepts one order for each way in which the response
 * can go wrong. Commands that were carried out must end in an accepted order without help from
 * staff; the others must show an error and succeed at the second try. In the end, there must be as
 * many receipts as orders.
 */
import { setAutomaticPrintingEnabledInSettingsAction, setPrintingEnabledInSettingsAction } from '@/rdx/printer/slice';
import { startOnSandbox } from '@/rdx/testing/startOnSandbox';
import { type Sandbox, startSandbox } from '../../../../../sandbox/startSandbox';
import { runOrderCommandAction } from '../../actions';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

/**
 * The order matters: the test expects the first four to be accepted without a retry, and the last
 * three to fail visibly. A new entry has to go on the right side of that split.
 */
const faults = [
  { is_carried_out: true, answer: 'drop' },
  { is_carried_out: true, answer: 'garbage' },
  { is_carried_out: true, http_status: 504, delay_ms: 100 },
  { delay_ms: 100 },
  { answer: 'drop' },
  { http_status: 502 },
  { code: 1005 },
] as const;

test('an acceptance ends with one accepted order and one receipt, whatever happens to its response', async () => {
  const { actions, dispatch, getState, providerIds, until } = await startOnSandbox(sandbox);
  const [provider_id = 0] = providerIds;
  dispatch(setPrintingEnabledInSettingsAction(true));
  dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
  const orderIds = faults.map(() => String(sandbox.operator.addOrder({ provider_id }).order_id));
  await until(({ order }) => orderIds.every((id) => order.ordersMap[id]));

  // Resolves when the order's command is no longer pending, whether it succeeded or failed.
  const accept = (order_id: string) => {
    dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id } }));
    return until(({ order }) => !order.pendingActions[order_id]);
  };
  for (const [index, fault] of faults.entries()) {
    // Set for one call only, right before the command, so that it hits this order and not the
    // next, and the later retry goes through.
    sandbox.operator.addFault({ operation: 'acceptOrder2', times: 1, ...fault });
    await accept(orderIds[index] ?? '');
  }
  const isAccepted = (id: string) => getState().order.ordersMap[id]?.state === 'preparing';
  await until(() => orderIds.slice(0, 4).every(isAccepted));
  // The other commands never reached the platform. Staff see an error and retry.
  for (const id of orderIds.slice(4)) {
    expect(getState().order.orderStateTransitionErrors[id]?.failedOrderCommand?.type).toBe('DO_ACCEPT');
    await accept(id);
  }

  const receipts = () => actions.filter(({ type }) => type === '@printer/PRINT_ORDER_RECEIPT_START');
  // Waits for "at least", so that a surplus receipt doesn't stall the test here but is reported by
  // the exact count at the end.
  await until(() => orderIds.every(isAccepted) && receipts().length >= faults.length);
  // After another poll, nothing is pending, and nothing was printed twice.
  const seen = getState().order.pollingOrdersMap;
  // A new map object shows that another poll has been stored, which gives a late duplicate the
  // time to appear.
  await until(({ order }) => order.pollingOrdersMap !== seen && Object.keys(order.optimisticOrdersState).length === 0);
  const { orderStateTransitionErrors, pendingActions, showOrderStateTransitionErrorModal } = getState().order;
  expect([orderStateTransitionErrors, pendingActions, showOrderStateTransitionErrorModal]).toEqual([{}, {}, {}]);
  expect(receipts()).toHaveLength(faults.length);
});
