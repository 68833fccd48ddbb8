import type { Action } from '@reduxjs/toolkit';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { SinglePollingResponse } from '@/api/contract/records/polling';
import type { ProviderInfos } from '@/api/contract/records/provider';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { audio } from '@/platform/audio/index.fake';
import { orderAlert } from '@/platform/orderAlert/index.fake';
import { setAirAlertAction } from '@/rdx/airAlert/slice';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { appStateChangedAction, cleanupStoreAction, uiMountedAction } from '@/rdx/system/slice';
import { playAudio, releaseAudioResources } from '@/services/sounds/sounds';
import {
  dismissOrderAction,
  focusOrderAction,
  hideOrderAlertAction,
  playSoundAction,
  runOrderCommandAction,
  stopSoundAction,
} from '../actions';
import { makePollingOrder } from '../testing/orders';
import { startOrderEngine } from '../testing/startOrderEngine';
import type { OrderCommand } from '../types';

type Changes = Partial<ApiOrderDetails>;

const START_IN_SECONDS = 1_700_000_000;

beforeEach(() => {
  jest.useFakeTimers({ now: START_IN_SECONDS * 1000 });
  releaseAudioResources();
  audio.reset();
  TarvAdjustedDate.reset();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const failed: Changes = { provider_state: 'failed', provider_state_for_app: 'failed' };

/** For provider 42, orders are accepted by the app itself or elsewhere, not by staff. */
const makeInfos = (providerIds: number[], condition_type: 'by_app_after_notification' | 'by_other_actor') => {
  const infos = makeProviderInfos(providerIds);
  const settings = infos.provider_info[42]?.provider_settings;
  if (settings) settings.order_flow_settings = { waiting_confirmation: { condition_type } };
  return infos;
};
const infosWithAutomaticKitchen = (providerIds: number[]) => makeInfos(providerIds, 'by_app_after_notification');

const start = () => {
  const engine = startOrderEngine();
  const { dispatch, getState, platform } = engine;
  return {
    ...engine,
    alert: () => getState().order.visibleOrderAlertType,
    isRinging: () => audio.sounds.some(({ isPlaying }) => isPlaying),
    /** Overrides these fields in all further polling responses. */
    changePolls(changes: Partial<SinglePollingResponse>) {
      const poll = platform.polling.getMockImplementation();
      if (!poll) throw new Error('Polling is not mocked');
      platform.polling.mockImplementation(async (...request) => ({ ...(await poll(...request)), ...changes }));
    },
    /** Somebody taps the alert. */
    tap() {
      const alertType = getState().order.visibleOrderAlertType ?? 'incomingOrder';
      const timestamp = TarvAdjustedDate.now();
      dispatch(hideOrderAlertAction({ alertType, timestamp, isManual: true, shouldNavigate: true }));
      return jest.advanceTimersByTimeAsync(0);
    },
  };
};

test('a new order rings on a visible screen once it was fetched, until somebody taps the alert, which opens it', async () => {
  const { actions, alert, count, isRinging, nextPoll, order, platform, tap } = start();
  const orders = platform.fetchOrders.getMockImplementation();
  platform.fetchOrders.mockImplementationOnce(async (request) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return (await orders?.(request)) ?? { orders: [] };
  });
  platform.put();
  await nextPoll();
  expect([alert(), isRinging()]).toEqual([undefined, false]);
  await jest.advanceTimersByTimeAsync(1000);
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
  expect(count('@notification/SEND_LOCAL_PUSH_NOTIFICATION')).toBe(1);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([isRinging(), orderAlert.isVisible, count('@order/SHOW_ORDER_ALERT')]).toEqual([true, true, 1]);

  await tap();
  expect([alert(), isRinging(), orderAlert.isVisible]).toEqual([undefined, false, false]);
  expect(order()?.is_visible).toBe(true);
  const params = { screen: 'OrderManagementOrderDetails', params: { orderId: '500' } };
  expect(actions.at(-1)).toMatchObject({ type: '@navigation/NAVIGATE', payload: { params } });
});

test.each<[string, Changes, Changes[]]>([
  ['order', {}, []],
  ['group of a table', { delivery_type: 'dine_in' }, [{ full_order_id: '500-1', item_group_id: 1 }]],
])('a new %s that cannot be fetched rings with the next poll', async (_case, order, groups) => {
  const { isRinging, nextPoll, platform } = start();
  const preparing: Changes = { provider_state: 'preparing', provider_state_for_app: 'preparing' };
  if (groups.length > 0) platform.put({ ...order, ...preparing }, ...groups);
  await nextPoll();
  platform.fetchOrders.mockRejectedValue(new Error('offline'));
  platform.put(order);
  await nextPoll();
  expect(isRinging()).toBe(false);
  await nextPoll();
  expect(isRinging()).toBe(true);
  platform.remove(500);
  await nextPoll();
  expect(isRinging()).toBe(false);
});

test('a new order rings after five seconds if both its request and the next poll hang', async () => {
  const { isRinging, nextPoll, platform } = start();
  const never = () => new Promise<never>(() => {});
  platform.fetchOrders.mockImplementation(never);
  platform.put();
  await nextPoll();
  platform.polling.mockImplementation(never);
  await jest.advanceTimersByTimeAsync(4999);
  expect(isRinging()).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(isRinging()).toBe(true);
});

const payload = { order_id: '500' };

test.each<OrderCommand>([
  { type: 'DO_ACCEPT', payload },
  { type: 'DO_REJECT', payload, on_success_command_portrait_mode: { type: 'DO_DISMISS', payload } },
])('after $type an order does not ring again, even with an old record and without further polls', async (command) => {
  const { client, dispatch, isRinging, nextPoll, platform, tap } = start();
  platform.put();
  await nextPoll();
  await tap();
  platform.polling.mockReturnValue(new Promise(() => {}));
  jest.spyOn(client, 'acceptOrder2').mockResolvedValue({});
  jest.spyOn(client, 'rejectOrder2').mockResolvedValue({});
  dispatch(runOrderCommandAction(command));
  await jest.advanceTimersByTimeAsync(120_000);
  expect(isRinging()).toBe(false);
});

test('the alert and its ring end when the order was accepted', async () => {
  const { alert, isRinging, nextPoll, platform } = start();
  platform.put();
  await nextPoll();
  platform.put({ provider_state: 'accepted', provider_state_for_app: 'accepted' });
  await nextPoll();
  expect([alert(), isRinging()]).toEqual([undefined, false]);
});

test('the alert for a new order replaces that for a failed one', async () => {
  const { alert, isRinging, nextPoll, platform } = start();
  platform.put(failed);
  await nextPoll();
  expect([alert(), isRinging()]).toEqual(['failedOrder', false]);
  platform.put({ order_id: 501 });
  await nextPoll();
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
});

const airAlert = () => setAirAlertAction({ deactivationActionId: 1, orderCancellationTimestamp: 1 });

describe('an alert', () => {
  const closedByHand = () =>
    hideOrderAlertAction({ alertType: 'incomingOrder', timestamp: TarvAdjustedDate.now(), isManual: true });
  const limited = () =>
    getProviderInfosAsyncAction.success({ ...makeProviderInfos(), provider_app_usage_mode: 'limited' });
  const acceptedByOthers = () => getProviderInfosAsyncAction.success(makeInfos([42], 'by_other_actor'));

  test.each<[string, () => Action, number, Changes, string | undefined]>([
    ['does not show while somebody uses the device', notifyUserActivityAction, 0, {}, undefined],
    ['shows after 30 seconds without a touch', notifyUserActivityAction, 30_000, {}, 'incomingOrder'],
    ['does not show within a minute after staff closed one', closedByHand, 50_000, {}, undefined],
    ['shows a minute after that', closedByHand, 60_000, {}, 'incomingOrder'],
    ['for a failed order shows although an air alert covers the screen', airAlert, 0, failed, 'failedOrder'],
    ['does not show in a read-only account', limited, 0, {}, undefined],
    ['does not show if orders are accepted elsewhere', acceptedByOthers, 0, {}, undefined],
  ])('%s', async (_case, event, wait, order, expected) => {
    const { alert, dispatch, nextPoll, platform } = start();
    dispatch(event());
    await jest.advanceTimersByTimeAsync(wait);
    platform.put(order);
    await nextPoll();
    expect(alert()).toBe(expected);
  });

  test('is hidden when the account becomes read-only', async () => {
    const { alert, dispatch, nextPoll, platform } = start();
    platform.put();
    await nextPoll();
    dispatch(limited());
    await nextPoll();
    platform.polling.mockReturnValue(new Promise(() => {}));
    await jest.advanceTimersByTimeAsync(60_000);
    expect(alert()).toBeUndefined();
  });

  test('shows although the corrected clock puts the last touch into the future', async () => {
    const { alert, changePolls, dispatch, nextPoll, platform } = start();
    dispatch(notifyUserActivityAction());
    changePolls({ current_server_timestamp: START_IN_SECONDS - 3600 });
    await nextPoll();
    platform.put();
    await nextPoll();
    expect(alert()).toBe('incomingOrder');
  });
});

describe('a new order rings, whatever else goes wrong', () => {
  type Engine = ReturnType<typeof start>;
  const setTabletAhead =
    (hours: number) =>
    ({ changePolls }: Engine) =>
      changePolls({ current_server_timestamp: START_IN_SECONDS - hours * 3600 });
  const endPolls = ({ platform }: Engine) => platform.polling.mockReturnValue(new Promise(() => {}));

  test.each<[string, number, { before?(engine: Engine): unknown; after?(engine: Engine): unknown }]>([
    ['no fault', 0, {}],
    ['an air alert that nobody taps', 0, { before: ({ dispatch }) => dispatch(airAlert()) }],
    [
      'an incident that never ends',
      0,
      {
        before: ({ dispatch }) =>
          dispatch(updatePlatformStatusAsyncAction.success({ status: 'major_outage', app: {} })),
      },
    ],
    ['a tablet clock 5 hours ahead', 0, { before: setTabletAhead(5) }],
    ['a tablet clock 5 hours behind', 0, { before: setTabletAhead(-5) }],
    [
      'working hours that are over, while the platform calls the kitchen active',
      0,
      {
        before: ({ dispatch }) =>
          dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { schedule: {} }))),
      },
    ],
    [
      'no more polls after a touch',
      30,
      { before: ({ dispatch }) => dispatch(notifyUserActivityAction()), after: endPolls },
    ],
    [
      'no more polls while staff use the app for another 70 seconds',
      100,
      {
        before: ({ dispatch }) => dispatch(notifyUserActivityAction()),
        after(engine) {
          endPolls(engine);
          for (const second of [20, 45, 70]) {
            setTimeout(() => engine.dispatch(notifyUserActivityAction()), second * 1000);
          }
        },
      },
    ],
    [
      'a player that fails for 20 seconds',
      20,
      {
        before: () => {
          const repairedAt = Date.now() + 20_000;
          audio.beforeLoading = async () => {
            if (Date.now() < repairedAt) throw new Error('busy');
          };
        },
      },
    ],
    [
      'a player that hangs when it is stopped',
      0,
      {
        async before() {
          const createPlayer = audio.createPlayer;
          const rewind = () => new Promise<never>(() => {});
          jest
            .spyOn(audio, 'createPlayer')
            .mockImplementation(async (...sound) => ({ ...(await createPlayer(...sound)), rewind }));
          await playAudio('startPrepBeep');
        },
      },
    ],
  ])('%s: after %i seconds', async (_, seconds, { before, after }) => {
    const engine = start();
    await before?.(engine);
    engine.platform.put();
    await engine.nextPoll();
    after?.(engine);
    const heard: number[] = [];
    for (let second = 0; second <= 120; second++) {
      if (engine.isRinging()) heard.push(second);
      await jest.advanceTimersByTimeAsync(1000);
    }
    // The ring starts with the next check at the latest, and doesn't stop.
    expect(heard[0]).toBeGreaterThanOrEqual(seconds - 5);
    expect(heard[0]).toBeLessThanOrEqual(seconds + 5);
    expect(heard).toHaveLength(121 - (heard[0] ?? 0));
  });
});

test('while the kitchen is closed, new orders ring for five seconds, and again once it opens', async () => {
  const { alert, appLog, changePolls, isRinging, nextPoll, platform } = start();
  const record = jest.spyOn(appLog, 'incomingOrderAlertTruncated');
  changePolls({ provider_status_for_polling: 'inactive' });
  platform.put();
  await nextPoll();
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
  await jest.advanceTimersByTimeAsync(5000);
  expect([alert(), isRinging()]).toEqual([undefined, false]);
  expect(record).toHaveBeenCalledTimes(1);
  await nextPoll();
  expect(alert()).toBeUndefined();
  platform.put({ order_id: 501 });
  await nextPoll();
  expect(alert()).toBe('incomingOrder');
  jest.setSystemTime(Date.now() - 3_600_000);
  await jest.advanceTimersByTimeAsync(5000);
  expect(alert()).toBeUndefined();
  changePolls({ provider_status_for_polling: 'active' });
  await nextPoll();
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
  // Nobody has seen the order yet when the kitchen closes again.
  await jest.advanceTimersByTimeAsync(5000);
  changePolls({ provider_status_for_polling: 'inactive' });
  await nextPoll();
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
});

test('a kitchen without a known status does not count as closed', async () => {
  const { changePolls, dispatch, isRinging, nextPoll, platform } = start();
  changePolls({ provider_status_for_polling: undefined });
  await nextPoll();
  dispatch(cleanupStoreAction());
  dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { provider_status_for_polling: undefined })));
  platform.put();
  await nextPoll();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(isRinging()).toBe(true);
});

describe('when a new order rings', () => {
  type Engine = ReturnType<typeof start>;
  type Step = (engine: Engine) => unknown;

  const byStaff = (...ids: number[]) => makeProviderInfos(ids);
  const order: Step = ({ nextPoll, platform }) => {
    platform.put();
    return nextPoll();
  };
  const unfetchedOrder: Step = async ({ nextPoll, platform }) => {
    platform.fetchOrders.mockRejectedValue(new Error('offline'));
    platform.put();
    await nextPoll();
    await nextPoll();
  };
  const otherKitchensOrder: Step = ({ nextPoll, platform }) => {
    platform.put({ order_id: 501, provider_id: 42 });
    return nextPoll();
  };
  const wait =
    (seconds: number): Step =>
    () =>
      jest.advanceTimersByTimeAsync(seconds * 1000);
  const accepted: Step = ({ nextPoll, platform }) => {
    platform.put({ provider_state: 'accepted', provider_state_for_app: 'accepted' });
    return nextPoll();
  };
  const acceptedWhilePollsAreOld: Step = ({ changePolls, dispatch, ...engine }) => {
    changePolls({ orders: [makePollingOrder()] });
    dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload }));
    return accepted({ changePolls, dispatch, ...engine });
  };
  const touch: Step = ({ dispatch }) => dispatch(notifyUserActivityAction());
  const tap: Step = (engine) => engine.tap();
  const otherSound: Step = ({ dispatch }) => {
    dispatch(playSoundAction({ sound: 'startPrepBeep' }));
    return jest.advanceTimersByTimeAsync(0);
  };
  const logout: Step = ({ dispatch }) => {
    dispatch(cleanupStoreAction());
    return jest.advanceTimersByTimeAsync(0);
  };

  test.each<[string, ProviderInfos, ...[Step, boolean][]]>([
    [
      'until staff tap the alert',
      byStaff(42),
      [order, true],
      [wait(60), true],
      [touch, true],
      [tap, false],
      [wait(20), false],
    ],
    ['until somebody accepts it elsewhere', byStaff(42), [order, true], [accepted, false]],
    [
      'not after staff accepted it, although the polls still have the old state',
      byStaff(42),
      [order, true],
      [tap, false],
      [acceptedWhilePollsAreOld, false],
      [wait(70), false],
    ],
    ['even if it cannot be fetched', byStaff(42), [unfetchedOrder, true], [wait(60), true]],
    ['despite other sounds', byStaff(42), [order, true], [otherSound, true], [wait(5), true]],
    ['not after a logout', byStaff(42), [order, true], [logout, false]],
    ['while the app accepts it', infosWithAutomaticKitchen([42]), [order, true], [wait(6), true], [wait(1), false]],
    ['not after a tap, while the app accepts it', infosWithAutomaticKitchen([42]), [order, true], [tap, false]],
    [
      'again when the app cannot accept it',
      infosWithAutomaticKitchen([42]),
      [unfetchedOrder, false],
      [wait(4), false],
      [wait(2), true],
      [wait(60), true],
      [tap, false],
    ],
    [
      'until staff tap the alert, while the app accepts other orders',
      infosWithAutomaticKitchen([42, 7]),
      [({ platform }) => platform.put({ provider_id: 7 }), false],
      [otherKitchensOrder, true],
      [wait(20), true],
      [tap, false],
    ],
  ])('%s', async (_case, infos, ...steps) => {
    const engine = start();
    jest.spyOn(engine.client, 'acceptOrder2').mockResolvedValue({});
    engine.dispatch(getProviderInfosAsyncAction.success(infos));
    const heard: boolean[] = [];
    for (const [step] of steps) {
      await step(engine);
      heard.push(engine.isRinging());
    }
    expect(heard).toEqual(steps.map(([, isRinging]) => isRinging));
  });
});

describe('the ring', () => {
  test('of an order that the app accepts replaces the sound of one that staff have to start', async () => {
    const { dispatch, nextPoll, platform } = start();
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42])));
    platform.put();
    platform.put({
      order_id: 501,
      delivery_type: 'takeaway',
      dispatch_type: 'scheduled',
      provider_state: 'accepted',
      provider_state_for_app: 'accepted',
      expected_timestamp_when_preparation_is_ready: START_IN_SECONDS - 60,
    });
    await nextPoll();
    expect(audio.sounds.filter(({ isPlaying }) => isPlaying)).toMatchObject([{ loop: true }]);
  });

  test('starts although the first attempt fails', async () => {
    const { isRinging, nextPoll, platform } = start();
    audio.beforeLoading = async () => {
      audio.beforeLoading = async () => {};
      throw new Error('busy');
    };
    platform.put();
    await nextPoll();
    expect(isRinging()).toBe(false);
    await jest.advanceTimersByTimeAsync(1000);
    expect(isRinging()).toBe(true);
  });

  test.each([
    ['a new screen', uiMountedAction(true)],
    ['the last screen', appStateChangedAction('active')],
  ])('goes on when staff closed the app and open it again with %s', async (_, opened) => {
    const { dispatch, isRinging, nextPoll, platform } = start();
    platform.put();
    await nextPoll();
    releaseAudioResources();
    expect(isRinging()).toBe(false);
    dispatch(opened);
    await jest.advanceTimersByTimeAsync(0);
    expect(isRinging()).toBe(true);
  });

  test('starts for an order that the app should accept but cannot fetch', async () => {
    const { alert, dispatch, isRinging, nextPoll, platform } = start();
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42])));
    platform.fetchOrders.mockRejectedValue(new Error('offline'));
    platform.put();
    await nextPoll();
    await nextPoll();
    expect([alert(), isRinging()]).toEqual(['incomingOrder', false]);
    await jest.advanceTimersByTimeAsync(11_000);
    expect(isRinging()).toBe(true);

    platform.remove(500);
    await nextPoll();
    expect([alert(), isRinging()]).toEqual([undefined, false]);
  });

  test('goes on for a while after the app has accepted the order and hidden the alert', async () => {
    const { alert, client, dispatch, isRinging, nextPoll, platform } = start();
    jest.spyOn(client, 'acceptOrder2').mockResolvedValue({});
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42])));
    platform.put();
    await nextPoll();
    await jest.advanceTimersByTimeAsync(3000);
    expect([alert(), isRinging()]).toEqual([undefined, true]);
  });

  test("goes on for an order that waits for staff, while the app accepts another provider's order", async () => {
    const { dispatch, isRinging, nextPoll, platform } = start();
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42, 7])));
    platform.put({ provider_id: 7 });
    await nextPoll();
    platform.put({ provider_id: 42, order_id: 501 });
    await nextPoll();
    await jest.advanceTimersByTimeAsync(20_000);
    expect(isRinging()).toBe(true);
  });

  test('is not stopped by the sound for another order', async () => {
    const { dispatch, isRinging, nextPoll, platform } = start();
    platform.put();
    await nextPoll();
    dispatch(playSoundAction({ sound: 'startPrepBeep' }));
    await jest.advanceTimersByTimeAsync(0);
    expect(audio.sounds.map(({ loop }) => loop)).toEqual([true]);
    expect(isRinging()).toBe(true);
  });

  test('for a preparation that has to start can be stopped', async () => {
    const { dispatch, isRinging } = start();
    dispatch(playSoundAction({ sound: 'startPrepRing' }));
    await jest.advanceTimersByTimeAsync(0);
    expect(isRinging()).toBe(true);
    dispatch(stopSoundAction('startPrepRing'));
    expect(isRinging()).toBe(false);
  });

  test('ends although a feature flag has changed the sound in the meantime', async () => {
    const { dispatch, isRinging, nextPoll, platform, tap } = start();
    platform.put();
    await nextPoll();
    dispatch(setFlagsAction({ use_new_order_sound_v3: true }));
    await tap();
    expect(isRinging()).toBe(false);
  });
});

test('the alert for a failed order does not come back after staff opened or dismissed the order', async () => {
  const { alert, dispatch, nextPoll, order, platform } = start();
  platform.put(failed);
  await nextPoll();
  expect(order()?.should_show_failure_alert).toBe(true);
  dispatch(focusOrderAction({ orderId: '500' }));
  platform.put(failed);
  await nextPoll();
  expect([order()?.should_show_failure_alert, alert()]).toEqual([false, undefined]);
  dispatch(dismissOrderAction({ orderId: '500' }));
  await nextPoll();
  expect(alert()).toBeUndefined();
});
