import { audio } from '@/platform/audio/index.fake';
import type { RootState } from '@/rdx/allReducers';
import { startOnSandbox } from '@/rdx/testing/startOnSandbox';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { runOrderCommandAction } from './actions';
import { selectVisibleOrderAlertType } from './selectors';
import type { OrderCommand } from './types';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterEach(() => sandbox.operator.clearFaults());
afterAll(() => sandbox.close());

type App = Awaited<ReturnType<typeof startOnSandbox>>;

/** The commands that staff give for a takeaway order. */
const expectedCommands: OrderCommand['type'][] = ['DO_ACCEPT', 'DO_FINISH_PREPARATION', 'DO_PICKED_UP'];

/** The button that staff press next. Undefined while a command is pending. */
const findNext = ({ order }: RootState, orderId: string) =>
  order.pendingActions[orderId] || order.pendingOrderTransitionRequests[orderId]
    ? undefined
    : order.ordersMap[orderId]?.commands.find(({ type }) => expectedCommands.includes(type));

/** Presses all buttons until the order is gone, and returns their commands. */
const handOver = async ({ dispatch, getState, until }: App, orderId: string) => {
  const pressed: OrderCommand['type'][] = [];
  const isGone = () => !getState().order.ordersMap[orderId];
  while (!isGone()) {
    const command = findNext(getState(), orderId);
    if (command) {
      dispatch(runOrderCommandAction(command));
      pressed.push(command.type);
    }
    await until((state) => isGone() || !!findNext(state, orderId));
  }
  return pressed;
};

/** The states of the orders on the platform. */
const readStates = (orderIds: string[]) => {
  const providers = sandbox.operator.readOverview().accounts.flatMap((account) => account.providers);
  const orders = providers.flatMap((provider) => provider.orders);
  return orderIds.map((id) => orders.find(({ order_id }) => String(order_id) === id)?.provider_state);
};

test('a new order rings, and all commands until its pick-up are confirmed', async () => {
  const app = await startOnSandbox(sandbox);
  const unconfirmed = jest.spyOn(app.appLog, 'orderStatusUpdateError');
  const [provider_id = 0] = app.providerIds;
  const orderId = String(sandbox.operator.addOrder({ provider_id, delivery_type: 'takeaway' }).order_id);
  await app.until(
    (state) => selectVisibleOrderAlertType(state) === 'incomingOrder' && !!state.order.ordersMap[orderId],
  );
  await new Promise(setImmediate);
  expect(audio.sounds.map(({ isPlaying }) => isPlaying)).toEqual([true]);

  expect([await handOver(app, orderId), readStates([orderId])]).toEqual([expectedCommands, ['picked_up']]);
  expect(unconfirmed).not.toHaveBeenCalled();
  expect(audio.sounds.map(({ isPlaying }) => isPlaying)).toEqual([false]);
});

const faults = [
  { answer: 'drop' },
  { http_status: 502 },
  { delay_ms: 100 },
  { answer: 'garbage' },
  { code: 1005 },
  { delay_ms: 60, http_status: 504 },
  { answer: 'drop', is_carried_out: true },
  { delay_ms: 60, answer: 'garbage', is_carried_out: true },
] as const;

const polls = ['polling', 'pollForProviders', 'getOrdersByIdsForProviders'] as const;
const commands = ['acceptOrder2', 'finishPreparation2', 'setOrderAsPickedUp2'] as const;

test.each(['test', 'group'] as const)(
  'on a platform that often fails, a %s account gets all orders, and no command is lost',
  async (kind) => {
    const app = await startOnSandbox(sandbox, { kind });
    const orderIds: string[] = [];
    for (const [index, fault] of faults.entries()) {
      for (const operation of [...polls, ...commands]) sandbox.operator.addFault({ operation, times: 1, ...fault });
      const provider_id = app.providerIds[index % app.providerIds.length] ?? 0;
      orderIds.push(String(sandbox.operator.addOrder({ provider_id, delivery_type: 'takeaway' }).order_id));
      await new Promise((resolve) => setTimeout(resolve, 30));
    }
    await app.until(({ order }) => orderIds.every((id) => order.ordersMap[id]));
    await Promise.all(orderIds.map((id) => handOver(app, id)));
    expect(new Set(readStates(orderIds))).toEqual(new Set(['picked_up']));
    // After the next poll, no errors and pending commands are left.
    await app.until(
      ({ order: { orderStateTransitionErrors, pendingActions } }) =>
        Object.keys({ ...orderStateTransitionErrors, ...pendingActions }).length === 0,
    );
  },
);
