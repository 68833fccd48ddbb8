import { audio } from '@/platform/audio/index.fake';
import type { RootState } from '@/rdx/allReducers';
import { startOnSandbox } from '@/rdx/testing/startOnSandbox';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { runOrderCommandAction, setPendingOrderTransitionRequest } from './actions';
import { selectVisibleOrderAlertType } from './selectors';
import type { OrderCommand } from './types';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterEach(() => sandbox.operator.clearFaults());
afterAll(() => sandbox.close());

type App = Awaited<ReturnType<typeof startOnSandbox>>;

/** The way of an order that its customer fetches, as staff take it. */
const way: OrderCommand['type'][] = ['DO_ACCEPT', 'DO_FINISH_PREPARATION', 'DO_PICKED_UP'];

/** The button that staff press next; none while the order is busy with the last one. */
const findNext = ({ order }: RootState, orderId: string) =>
  order.pendingActions[orderId] || order.pendingOrderTransitionRequests[orderId]
    ? undefined
    : order.ordersMap[orderId]?.commands.find(({ type }) => way.includes(type));

/** Presses one button after the other until the order has left, and tells which. */
const handOver = async ({ dispatch, getState, until }: App, orderId: string) => {
  const pressed: OrderCommand['type'][] = [];
  const isGone = () => !getState().order.ordersMap[orderId];
  while (!isGone()) {
    const command = findNext(getState(), orderId);
    if (command) {
      dispatch(setPendingOrderTransitionRequest(orderId));
      dispatch(runOrderCommandAction(command));
      pressed.push(command.type);
    }
    await until((state) => isGone() || !!findNext(state, orderId));
  }
  return pressed;
};

/** Where the platform has the orders. */
const readStates = (orderIds: string[]) => {
  const providers = sandbox.operator.readOverview().accounts.flatMap((account) => account.providers);
  const orders = providers.flatMap((provider) => provider.orders);
  return orderIds.map((id) => orders.find(({ order_id }) => String(order_id) === id)?.provider_state);
};

test('a new order is announced and rings; each command shows in the polls in time, up to the handing over', async () => {
  const app = await startOnSandbox(sandbox);
  const unconfirmed = jest.spyOn(app.appLog, 'orderStatusUpdateError');
  const [provider_id = 0] = app.providerIds;
  const orderId = String(sandbox.operator.addOrder({ provider_id, delivery_type: 'takeaway' }).order_id);
  await app.until(
    (state) => selectVisibleOrderAlertType(state) === 'incomingOrder' && !!state.order.ordersMap[orderId],
  );
  await new Promise(setImmediate);
  expect(audio.sounds.map(({ isPlaying }) => isPlaying)).toEqual([true]);

  expect([await handOver(app, orderId), readStates([orderId])]).toEqual([way, ['picked_up']]);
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
  'on a platform that often fails, every order of a %s account comes in, and no command is lost',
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
    // The next answer tells that they are gone, and leaves nothing over.
    await app.until(
      ({ order: { orderStateTransitionErrors, pendingActions } }) =>
        Object.keys({ ...orderStateTransitionErrors, ...pendingActions }).length === 0,
    );
  },
);
