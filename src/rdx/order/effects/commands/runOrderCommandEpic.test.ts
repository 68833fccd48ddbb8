import type { AppApiClient } from '@/api/AppApiClient';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { ProviderSettings } from '@/api/contract/records/provider';
import { HttpRequestAbortError, HttpStatusError, ServerResponseError } from '@/api/http/errors';
import { flagsService } from '@/foundation/flags';
import { audio } from '@/platform/audio/index.fake';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import {
  forgetOwedReceiptAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
} from '@/rdx/printer/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfo, makeProviderInfos } from '@/rdx/provider/testing/providers';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  confirmMockScheduledOrderStartPreparationAction,
  fetchOrderAndSetOptimisticState,
  runOrderCommandAction,
} from '../../actions';
import { startOrderEngine } from '../../testing/startOrderEngine';
import type { OrderCommand, OrderCommandPayload } from '../../types';

type Operation = keyof AppApiClient['deliveryProviderClient']['deliveryProviderApp'];
type State = ExtendedProviderOrderState & ApiOrderDetails['provider_state'];

const PRINT = '@printer/PRINT_ORDER_RECEIPT_START';

beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const inState = (state: State) => ({ provider_state: state, provider_state_for_app: state });

/** Portrait layout, automatic printing, and one order. */
const start = async (order: Partial<ApiOrderDetails> = {}) => {
  const engine = startOrderEngine();
  const { client, dispatch, getState, platform } = engine;
  dispatch(setPrintingEnabledInSettingsAction(true));
  dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
  dispatch(setAppContentOrientationAction({ orientation: 'portrait' }));
  platform.put(order);
  await engine.nextPoll();
  return {
    ...engine,
    accept: jest.spyOn(client, 'acceptOrder2'),
    /** Does the same as the buttons on the screen. */
    run(type: OrderCommand['type'], payload: OrderCommandPayload = {}, more: Partial<OrderCommand> = {}) {
      const { order_id = '500' } = payload;
      dispatch(runOrderCommandAction({ type, payload: { ...payload, order_id }, ...more }));
      return jest.advanceTimersByTimeAsync(0);
    },
    marks: () => ({ ...getState().order.pendingActions, ...getState().order.pendingOrderTransitionRequests }),
    error: () => getState().order.orderStateTransitionErrors[500],
  };
};

const { provider_settings } = makeProviderInfo();
const acceptingByItself: ProviderSettings = {
  ...provider_settings,
  order_flow_settings: { waiting_confirmation: { condition_type: 'by_app_after_notification' } },
};

const lost = new HttpRequestAbortError('No complete reply');
const refuse = (code: number, message = 'NO') => new ServerResponseError({ code, message }, '');

describe('the request to the platform', () => {
  const order = { order_id: 500, provider_id: 42 };
  const inCity = { ...order, city_id: 0 };
  const flags = { active_feature_flags: flagsService.getFlags() };
  const noGroup = { order_state_change_metadata: {} };
  const group = { delivery_type: 'dine_in', full_order_id: '500-7', item_group_id: 7 } as const;
  const closed = { reason: 'closed', reason_data: {} } as const;
  const atOnce = { is_instant_parallel_escape_hatch: true };

  type Asked = [Operation, object, ExtendedProviderOrderState?];

  /** The last value is the expected state of the order. Cash from a courier doesn't change it. */
  test.each<[OrderCommand['type'], OrderCommandPayload, Partial<ApiOrderDetails>, Asked]>([
    ['DO_ACCEPT', {}, {}, ['acceptOrder2', { ...inCity, ...flags, ...noGroup }, 'preparing']],
    [
      'DO_ACCEPT',
      {},
      { dispatch_type: 'scheduled' },
      ['acceptOrder2', { ...inCity, ...flags, ...noGroup }, 'accepted'],
    ],
    [
      'DO_DELAY',
      { delay_time_in_seconds: 900 },
      {},
      ['acceptOrder2', { ...inCity, ...flags, ...noGroup, delay_time_seconds: 900 }, 'preparing'],
    ],
    ['DO_REJECT', {}, {}, ['rejectOrder2', { ...inCity, ...flags, ...noGroup, reason: 'other' }, 'rejected']],
    [
      'DO_REJECT',
      { order_id: '500-7', ...closed },
      group,
      [
        'rejectOrder2',
        { ...inCity, ...flags, ...closed, order_state_change_metadata: { item_group_id: 7 } },
        'rejected',
      ],
    ],
    ['DO_START_WAITING_FOR_PREP_CONFIRMATION', {}, {}, ['startWaitingForPrepConfirmation', inCity, 'preparing']],
    [
      'DO_START_PREPARATION',
      atOnce,
      {},
      ['confirmPreparing2', { ...inCity, is_instant_parallel_escape_request: true }, 'preparing'],
    ],
    ['DO_FINISH_PREPARATION', {}, {}, ['finishPreparation2', { ...inCity, ...noGroup }, 'waiting_pickup']],
    ['DO_PICKED_UP', {}, {}, ['setOrderAsPickedUp2', order, 'picked_up']],
    ['DO_CONFIRM_TAKEAWAY_CASH', {}, {}, ['setOrderAsPickedUp2', order, 'picked_up']],
    ['DO_DELIVERED', {}, {}, ['setOrderAsDelivered2', order, 'delivered']],
    ['DO_CONFIRM_OWN_DELIVERY_CASH', {}, {}, ['setOrderAsDelivered2', order, 'delivered']],
    ['DO_CONFIRM_COURIER_CASH', {}, {}, ['confirmCashPayment2', inCity]],
    ['DO_REJECT_COURIER_CASH', {}, {}, ['rejectCashPayment2', inCity]],
  ])('%s with %j', async (type, payload, details, [operation, request, target]) => {
    const { actions, client, run } = await start(details);
    const send = jest.spyOn(client, operation).mockResolvedValue({} as never);
    await run(type, payload);
    expect(send.mock.calls).toEqual([[request]]);
    const success = actions.find(fetchOrderAndSetOptimisticState.match);
    expect(success?.payload.fallbackOptimisticState).toBe(target);
  });
});

const orderOfEvents = ['@order/GET_ORDER_DETAILS_SUCCESS', '@navigation/NAVIGATE', PRINT];

test('an accepted order is fetched, then its receipt prints, then the polls finish the command', async () => {
  const { accept, actions, count, getState, marks, nextPoll, order, platform, run } = await start();
  accept.mockImplementation(async () => {
    platform.put(inState('preparing'));
    return {};
  });
  const before = actions.length;
  await run(
    'DO_DELAY',
    { delay_time_in_seconds: 1200 },
    {
      on_success_command: { type: 'DO_DISMISS', payload: { order_id: '500' } },
      on_success_command_portrait_mode: { type: 'NAVIGATE_TO_LIST', payload: {} },
    },
  );
  const events = actions.slice(before).map(({ type }) => type);
  expect(events.filter((type) => orderOfEvents.includes(type))).toEqual(orderOfEvents);
  expect(order()).toMatchObject({ state: 'preparing', client_stored_agreed_preparation_duration_seconds: 1200 });
  const { pendingActions, pendingOrderTransitionRequests } = getState().order;
  expect([pendingActions, pendingOrderTransitionRequests]).toEqual([{ 500: 1 }, {}]);
  await nextPoll();
  expect(marks()).toEqual({});
  // The command is finished, so further polls have no effect.
  for (let poll = 0; poll < 4; poll++) await nextPoll();
  expect(count('@order/REMOVE_OPTIMISTIC_ORDER_STATE')).toBe(1);
});

test('staff who have left the order before the platform responds stay where they are', async () => {
  const { accept, count, getCurrentOrderId, run } = await start();
  accept.mockImplementation(async () => {
    getCurrentOrderId.mockReturnValue('501');
    return {};
  });
  const dismissal: OrderCommand = { type: 'DO_DISMISS', payload: { order_id: '500' } };
  const list: OrderCommand = { type: 'NAVIGATE_TO_LIST', payload: {}, on_success_command_portrait_mode: dismissal };
  await run('DO_ACCEPT', {}, { on_success_command_portrait_mode: list });
  expect([count('@navigation/NAVIGATE'), count('@order/REQUEST_ORDER_DISMISSAL')]).toEqual([0, 1]);
});

test('commands for several orders run in parallel', async () => {
  const { accept, count, nextPoll, platform, run, marks } = await start();
  platform.put({ order_id: 501 });
  await nextPoll();
  const responses: (() => void)[] = [];
  accept.mockImplementation(({ order_id }) => {
    platform.put({ order_id, ...inState('preparing') });
    return new Promise((resolve) => responses.push(() => resolve({})));
  });
  await run('DO_ACCEPT');
  await run('DO_ACCEPT', { order_id: '501' });
  for (const respond of responses.reverse()) respond();
  await nextPoll();
  expect(count(PRINT)).toBe(2);
  expect(marks()).toEqual({});
});

test('the dialog about cash closes at once; a later error is still shown', async () => {
  const { client, dispatch, error, getState, run } = await start({ delivery_type: 'takeaway' });
  const refusal = refuse(9002);
  jest
    .spyOn(client, 'setOrderAsPickedUp2')
    .mockImplementation(() => new Promise((_, reject) => setTimeout(reject, 1000, refusal)));
  dispatch(runOrderCommandAction({ type: 'OPEN_RECEIVE_TAKEAWAY_CASH', payload: { order_id: '500' } }));
  expect(getState().cash.shouldShowTakeawayPaymentConfirmationDialog).toBe(true);
  await run('DO_CONFIRM_TAKEAWAY_CASH');
  expect(getState().cash.shouldShowTakeawayPaymentConfirmationDialog).toBe(false);
  await jest.advanceTimersByTimeAsync(1000);
  expect(error()?.failedOrderCommand?.type).toBe('DO_CONFIRM_TAKEAWAY_CASH');
});

describe('an error', () => {
  const gateway = new HttpStatusError({ status: 502, headers: new Headers(), body: '' });

  test.each<[OrderCommand['type'], Operation, Error, number, object]>([
    ['DO_ACCEPT', 'acceptOrder2', refuse(9002), 0, { failedOrderCommand: { type: 'DO_ACCEPT' } }],
    ['DO_REJECT', 'rejectOrder2', refuse(9002), 0, { failedOrderCommand: undefined }],
    ['DO_ACCEPT', 'acceptOrder2', gateway, 1, { failedOrderCommand: { type: 'DO_ACCEPT' } }],
  ])(
    'after %s (%s) is shown, and the order accepts commands again',
    async (type, operation, reason, statusRequests, expected) => {
      const { appLog, client, count, error, getState, marks, run } = await start();
      const apiError = jest.spyOn(appLog, 'apiError');
      jest.spyOn(client, operation).mockRejectedValue(reason);
      await run(type);
      expect(marks()).toEqual({});
      const state = 'waiting_confirmation';
      expect(error()).toMatchObject({ ...expected, forOrderState: state, forPollingOrderState: state });
      expect(getState().order.showOrderStateTransitionErrorModal).toEqual({ 500: true });
      expect(apiError.mock.calls).toEqual([[reason, 'OrderCommandError', expect.objectContaining({ orderId: 500 })]]);
      expect(count('@platformStatus/UPDATE_PLATFORM_STATUS_START')).toBe(statusRequests);
    },
  );

  test('that cannot be logged does not leave the order pending', async () => {
    const { accept, appLog, marks, run } = await start();
    accept.mockRejectedValue(refuse(9002));
    jest.spyOn(appLog, 'apiError').mockImplementation(() => {
      throw new Error('The log is full');
    });
    await run('DO_ACCEPT');
    expect(marks()).toEqual({});
  });

  test('because the order is gone does not leave it pending', async () => {
    const { marks, nextPoll, run } = await start();
    await run('DO_ACCEPT', { order_id: '99' });
    expect(marks()).toEqual({});
    await nextPoll();
    await run('DO_CONFIRM_COURIER_CASH', { order_id: '99' });
    expect(marks()).toEqual({});
  });
});

describe('an order that already is in the new state', () => {
  test.each<[string, Error, ProviderSettings, number]>([
    ['by the code', refuse(9019), provider_settings, 1],
    ['by the message alone', refuse(1, 'ALREADY_IN_THIS_STATE'), provider_settings, 1],
    ['when it is in a later state', refuse(55901), provider_settings, 1],
    ['when the app and the platform both accept it', refuse(9019), acceptingByItself, 0],
  ])('counts as a success: %s', async (_case, reason, settings, records) => {
    const { accept, appLog, count, dispatch, error, marks, nextPoll, platform, run } = await start();
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { provider_settings: settings })));
    const apiError = jest.spyOn(appLog, 'apiError');
    accept.mockRejectedValue(reason);
    platform.put(inState('preparing'));
    await run('DO_ACCEPT');
    await nextPoll();
    expect([marks(), error(), count(PRINT)]).toEqual([{}, undefined, 1]);
    expect(apiError.mock.calls.map(([, note]) => note)).toEqual(Array(records).fill('DuplicateStateTransitionError'));
  });
});

describe('without a response', () => {
  test.each<[string, Partial<ApiOrderDetails>, State]>([
    ['', {}, 'preparing'],
    [' (takeaway)', { delivery_type: 'takeaway' }, 'accepted'],
    [' (deferred)', { dispatch_type: 'deferred' }, 'accepted'],
  ])('a successful command%s is recognised at once, and the receipt prints', async (_case, details, state) => {
    const { accept, count, error, getState, marks, nextPoll, order, platform, run } = await start(details);
    accept.mockImplementation(async () => {
      platform.put({ ...details, ...inState(state) });
      throw lost;
    });
    await run('DO_ACCEPT');
    expect([order()?.state, error(), count(PRINT)]).toEqual([state, undefined, 1]);
    expect(getState().order.showOrderStateTransitionErrorModal).toEqual({});
    for (let poll = 0; poll < 4; poll++) await nextPoll();
    expect([marks(), error(), count(PRINT)]).toEqual([{}, undefined, 1]);
  });

  test('while the order cannot be fetched, the receipt waits', async () => {
    const { accept, count, nextPoll, platform, run } = await start();
    const fetchOrders = platform.fetchOrders.getMockImplementation();
    accept.mockImplementation(async () => {
      platform.put(inState('preparing'));
      platform.fetchOrders.mockRejectedValue(lost);
      throw lost;
    });
    await run('DO_ACCEPT');
    for (let poll = 0; poll < 6; poll++) await nextPoll();
    expect(count(PRINT)).toBe(0);
    if (fetchOrders) platform.fetchOrders.mockImplementation(fetchOrders);
    await nextPoll();
    expect(count(PRINT)).toBe(1);
  });

  test.each<[string, OrderCommand['type'], number]>([
    ['retry', 'DO_ACCEPT', 9019],
    ['retry while the platform is too busy', 'DO_ACCEPT', 1005],
    ['reject the order too late', 'DO_REJECT', 9002],
  ])('one receipt prints if staff %s before the next poll', async (_case, type, code) => {
    const { accept, client, count, nextPoll, platform, run } = await start();
    accept.mockRejectedValue(refuse(code)).mockImplementationOnce(async () => {
      platform.put(inState('preparing'));
      throw lost;
    });
    jest.spyOn(client, 'rejectOrder2').mockRejectedValue(refuse(code));
    await run('DO_ACCEPT');
    await run(type);
    for (let poll = 0; poll < 4; poll++) await nextPoll();
    expect(count(PRINT)).toBe(1);
  });

  test.each<[string, () => Promise<object>]>([
    ['gets lost', () => Promise.reject(lost)],
    ['arrives', async () => ({})],
  ])('the receipt only waits for the polls, although the response %s later', async (_case, answer) => {
    const { accept, count, error, marks, nextPoll, platform, run } = await start();
    accept.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(answer()), 30_000)));
    await run('DO_ACCEPT');
    platform.put(inState('preparing'));
    await nextPoll();
    expect([marks(), count(PRINT)]).toEqual([{}, 1]);
    for (let poll = 0; poll < 8; poll++) await nextPoll();
    expect([marks(), error(), count(PRINT)]).toEqual([{}, undefined, 1]);
    expect(count('@order/SET_ORDER_STATE_TRANSITION_WITH_ERROR')).toBe(0);
  });

  test('to a rejection, an order with a new version does not count as rejected', async () => {
    const { client, marks, nextPoll, platform, run } = await start();
    jest.spyOn(client, 'rejectOrder2').mockReturnValue(new Promise(() => {}));
    await run('DO_REJECT');
    platform.put();
    await nextPoll();
    expect(marks()).toEqual({ 500: 1 });
  });

  test('a command that got lost is offered again', async () => {
    const { accept, count, error, getState, nextPoll, platform, run } = await start();
    accept.mockRejectedValueOnce(lost);
    await run('DO_ACCEPT');
    for (let poll = 0; poll < 5; poll++) await nextPoll();
    expect(error()?.failedOrderCommand?.type).toBe('DO_ACCEPT');
    accept.mockImplementation(async () => {
      platform.put(inState('preparing'));
      return {};
    });
    await run('DO_ACCEPT');
    await nextPoll();
    expect([error(), count(PRINT)]).toEqual([undefined, 1]);
    expect(getState().order.showOrderStateTransitionErrorModal).toEqual({});
  });
});

describe('the receipt of an order prints once, although', () => {
  const startAccepting = async () => {
    const engine = await start();
    engine.accept.mockReturnValue(new Promise(() => {}));
    await engine.run('DO_ACCEPT');
    return engine;
  };
  const accepted = inState('preparing');

  test('the app ends before the response comes', async () => {
    const { printer } = (await startAccepting()).getState();
    const { count, nextPoll, platform } = startOrderEngine([42], { printer });
    platform.put(accepted);
    for (let poll = 0; poll < 4; poll++) await nextPoll();
    expect(count(PRINT)).toBe(1);
  });

  test('staff sign out and in again', async () => {
    const { count, dispatch, nextPoll, platform } = await startAccepting();
    dispatch(cleanupStoreAction());
    platform.put(accepted);
    await nextPoll();
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42])));
    for (let poll = 0; poll < 4; poll++) await nextPoll();
    expect(count(PRINT)).toBe(1);
  });

  test.each([
    ['before', 0],
    ['after', 1],
  ])('one poll lacks the order %s it printed', async (_case, printed) => {
    const { accept, count, nextPoll, platform, run } = await startAccepting();
    if (printed) {
      platform.put(accepted);
      await nextPoll();
    }
    expect(count(PRINT)).toBe(printed);
    platform.remove(500);
    await nextPoll();
    platform.put(accepted);
    for (let poll = 0; poll < 3; poll++) await nextPoll();
    accept.mockRejectedValue(refuse(9019));
    await run('DO_ACCEPT');
    await nextPoll();
    expect(count(PRINT)).toBe(1);
  });
});

test('an accepted order that cannot be fetched gets one receipt, however often staff press the button again', async () => {
  const { accept, count, dispatch, nextPoll, platform, run } = await start();
  accept.mockRejectedValue(refuse(9019)).mockImplementationOnce(async () => {
    platform.put(inState('preparing'));
    platform.fetchOrders.mockRejectedValue(lost);
    return {};
  });
  const pressFor = async (polls: number) => {
    for (let poll = 0; poll < polls; poll++) {
      await run('DO_ACCEPT');
      await nextPoll();
    }
  };
  await pressFor(6);
  expect(count(PRINT)).toBe(1);
  dispatch(forgetOwedReceiptAction('500'));
  await pressFor(6);
  expect(count(PRINT)).toBe(1);
});

test('two acceptances that end with the same record get one receipt', async () => {
  const { accept, count, nextPoll, platform, run } = await start();
  platform.fetchOrders.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  accept.mockRejectedValue(refuse(9019)).mockImplementationOnce(async () => {
    platform.put(inState('preparing'));
    return {};
  });
  await run('DO_ACCEPT');
  await run('DO_ACCEPT');
  await nextPoll();
  expect(count(PRINT)).toBe(1);
});

test('the app retries an automatic acceptance, and announces the order each time', async () => {
  const { accept, dispatch, error, nextPoll, order, platform } = await start({ order_id: 400 });
  dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { provider_settings: acceptingByItself })));
  accept.mockRejectedValueOnce(lost).mockRejectedValueOnce(refuse(1005));
  accept.mockImplementationOnce(async () => {
    platform.put(inState('preparing'));
    return {};
  });
  platform.put();
  await nextPoll();
  await jest.advanceTimersByTimeAsync(3000);
  expect(error()?.failedOrderCommand?.type).toBe('DO_ACCEPT');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(audio.sounds.some(({ isPlaying }) => isPlaying)).toBe(true);
  await jest.advanceTimersByTimeAsync(20_000);
  expect([order()?.state, error(), accept.mock.calls.length]).toEqual(['preparing', undefined, 3]);
});

test('a response after the logout has no effect', async () => {
  const { accept, dispatch, getState, run } = await start();
  accept.mockImplementation(() => new Promise((_, reject) => setTimeout(reject, 100, refuse(9002))));
  await run('DO_ACCEPT');
  dispatch(cleanupStoreAction());
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().order.showOrderStateTransitionErrorModal).toEqual({});
});

test('the start of a scheduled order is not sent, takes a second, and is saved', async () => {
  const scheduled = { dispatch_type: 'scheduled', ...inState('preparing') } as const;
  const { client, dispatch, getState, marks, nextPoll, order, platform, run } = await start(scheduled);
  const send = jest.spyOn(client, 'confirmPreparing2');
  await run('DO_START_PREPARATION', { is_mock_scheduled_order_state_transition: true });
  expect(order()?.commands[1]?.type).toBe('DO_START_PREPARATION');
  await jest.advanceTimersByTimeAsync(1000);
  expect(order()?.commands[1]?.type).toBe('DO_FINISH_PREPARATION');
  expect(marks()).toEqual({});
  expect(send).not.toHaveBeenCalled();

  platform.remove(500);
  await nextPoll();
  platform.put(scheduled);
  await nextPoll();
  const { startedOrders } = getState();
  const nextRun = startOrderEngine([42], { startedOrders });
  nextRun.platform.put(scheduled);
  await nextRun.nextPoll();
  for (const found of [order(), nextRun.order()]) {
    expect([found?.commands[1]?.type, found?.notification_pin]).toEqual(['DO_FINISH_PREPARATION', null]);
  }

  // Hundreds of other orders may come and go before this one is finished.
  for (let number = 1000; number < 1300; number += 1) {
    dispatch(confirmMockScheduledOrderStartPreparationAction({ orderId: String(number) }));
  }
  await nextPoll();
  const { orderIds } = getState().startedOrders;
  expect([orderIds.length, orderIds[0]]).toEqual([101, '500']);
});

test('after staff start a scheduled order, they are not asked again, and the app goes on sending its own command', async () => {
  const waiting = { dispatch_type: 'scheduled', ...inState('waiting_preparing_confirmation') } as const;
  const { client, count, nextPoll, order, platform, run } = await start();
  const send = jest.spyOn(client, 'confirmPreparing2').mockRejectedValueOnce(lost);
  send.mockImplementation(async () => {
    platform.put({ ...waiting, ...inState('preparing') });
    return {};
  });
  platform.put(waiting);
  await nextPoll();
  await jest.advanceTimersByTimeAsync(3000);
  expect(send).toHaveBeenCalledTimes(1);
  await run('DO_START_PREPARATION', order()?.commands[1]?.payload);
  await jest.advanceTimersByTimeAsync(1000);
  expect(order()?.commands.map(({ type }) => type)).toEqual(['OPEN_HELP']);
  for (let poll = 0; poll < 5; poll++) await nextPoll();
  expect(send).toHaveBeenCalledTimes(2);
  expect(order()?.commands[1]?.type).toBe('DO_FINISH_PREPARATION');
  expect(count('@order/CONFIRM_MOCK_SCHEDULED_ORDER_START_PREPARATION')).toBe(1);
});
