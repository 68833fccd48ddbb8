import type { Action } from '@reduxjs/toolkit';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { SinglePollingResponse } from '@/api/contract/records/polling';
import type { ProviderInfos } from '@/api/contract/records/provider';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { audio } from '@/platform/audio/index.fake';
import { nativeOrderAlert } from '@/platform/orderAlert/index.fake';
import { setAirAlertAction } from '@/rdx/airAlert/slice';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { playAudio, releaseAudioResources } from '@/services/sounds/sounds';
import {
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
  nativeOrderAlert.isActive = false;
  TarvAdjustedDate.reset();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const failed: Changes = { provider_state: 'failed', provider_state_for_app: 'failed' };

/** The orders of kitchen 42 are accepted by the app itself or by somebody else, not by staff. */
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
    /** Overrides these fields in all further polling answers. */
    changeAnswers(changes: Partial<SinglePollingResponse>) {
      const poll = platform.polling.getMockImplementation();
      if (!poll) throw new Error('The platform answers no polls');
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

test('a new order rings once it was fetched, until somebody taps the alert, which opens it', async () => {
  const { actions, alert, count, isRinging, nextAnswer, order, platform, tap } = start();
  const orders = platform.fetchOrders.getMockImplementation();
  platform.fetchOrders.mockImplementationOnce(async (request) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return (await orders?.(request)) ?? { orders: [] };
  });
  platform.put();
  await nextAnswer();
  expect([alert(), isRinging()]).toEqual([undefined, false]);
  await jest.advanceTimersByTimeAsync(1000);
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
  expect(count('@notification/SEND_LOCAL_PUSH_NOTIFICATION')).toBe(1);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([isRinging(), count('@order/SHOW_ORDER_ALERT')]).toEqual([true, 1]);

  await tap();
  expect([alert(), isRinging(), order()?.is_visible]).toEqual([undefined, false, true]);
  const params = { screen: 'OrderManagementOrderDetails', params: { orderId: '500' } };
  expect(actions.at(-1)).toMatchObject({ type: '@navigation/NAVIGATE', payload: { params } });
});

test.each<[string, Changes, Changes[]]>([
  ['order', {}, []],
  ['group of a table', { delivery_type: 'dine_in' }, [{ full_order_id: '500-1', item_group_id: 1 }]],
])('a new %s that cannot be fetched rings with the next answer', async (_case, order, groups) => {
  const { isRinging, nextAnswer, platform } = start();
  const preparing: Changes = { provider_state: 'preparing', provider_state_for_app: 'preparing' };
  if (groups.length > 0) platform.put({ ...order, ...preparing }, ...groups);
  await nextAnswer();
  platform.fetchOrders.mockRejectedValue(new Error('offline'));
  platform.put(order);
  await nextAnswer();
  expect(isRinging()).toBe(false);
  await nextAnswer();
  expect(isRinging()).toBe(true);
  platform.remove(500);
  await nextAnswer();
  expect(isRinging()).toBe(false);
});

test('a new order that is slow to fetch does not wait for the next answer when that is slow too', async () => {
  const { isRinging, nextAnswer, platform } = start();
  const never = () => new Promise<never>(() => {});
  platform.fetchOrders.mockImplementation(never);
  platform.put();
  await nextAnswer();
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
])(
  'after $type an order does not ring again, though its record is old and no polling answer comes',
  async (command) => {
    const { client, dispatch, isRinging, nextAnswer, platform, tap } = start();
    platform.put();
    await nextAnswer();
    await tap();
    platform.polling.mockReturnValue(new Promise(() => {}));
    jest.spyOn(client, 'acceptOrder2').mockResolvedValue({});
    jest.spyOn(client, 'rejectOrder2').mockResolvedValue({});
    dispatch(runOrderCommandAction(command));
    await jest.advanceTimersByTimeAsync(120_000);
    expect(isRinging()).toBe(false);
  },
);

test('the alert and its ring end when the order no longer waits', async () => {
  const { alert, isRinging, nextAnswer, platform } = start();
  platform.put();
  await nextAnswer();
  platform.put({ provider_state: 'accepted', provider_state_for_app: 'accepted' });
  await nextAnswer();
  expect([alert(), isRinging()]).toEqual([undefined, false]);
});

test('a new order takes the place of the alert on a failed one', async () => {
  const { alert, isRinging, nextAnswer, platform } = start();
  platform.put(failed);
  await nextAnswer();
  expect([alert(), isRinging()]).toEqual(['failedOrder', false]);
  platform.put({ order_id: 501 });
  await nextAnswer();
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
    ['on a failed order shows although an air alert covers the screen', airAlert, 0, failed, 'failedOrder'],
    ['does not show in a read-only account', limited, 0, {}, undefined],
    ['does not show where others accept the orders', acceptedByOthers, 0, {}, undefined],
  ])('%s', async (_case, event, wait, order, expected) => {
    const { alert, dispatch, nextAnswer, platform } = start();
    dispatch(event());
    await jest.advanceTimersByTimeAsync(wait);
    platform.put(order);
    await nextAnswer();
    expect(alert()).toBe(expected);
  });

  test('is hidden when the account becomes read-only', async () => {
    const { alert, dispatch, nextAnswer, platform } = start();
    platform.put();
    await nextAnswer();
    dispatch(limited());
    await nextAnswer();
    platform.polling.mockReturnValue(new Promise(() => {}));
    await jest.advanceTimersByTimeAsync(60_000);
    expect(alert()).toBeUndefined();
  });

  test("does not show while Android's own alert is up", async () => {
    const { alert, nextAnswer, platform } = start();
    nativeOrderAlert.isActive = true;
    platform.put();
    await nextAnswer();
    expect(alert()).toBeUndefined();
    platform.remove(500);
    await jest.advanceTimersByTimeAsync(120_000);
    platform.put({ order_id: 501 });
    await nextAnswer();
    expect(alert()).toBeUndefined();
    nativeOrderAlert.isActive = false;
    await nextAnswer();
    expect(alert()).toBe('incomingOrder');
  });

  test('shows although, by the corrected clock, the last touch lies in the future', async () => {
    const { alert, changeAnswers, dispatch, nextAnswer, platform } = start();
    dispatch(notifyUserActivityAction());
    changeAnswers({ current_server_timestamp: START_IN_SECONDS - 3600 });
    await nextAnswer();
    platform.put();
    await nextAnswer();
    expect(alert()).toBe('incomingOrder');
  });
});

describe('a new order rings, whatever else goes wrong', () => {
  type Engine = ReturnType<typeof start>;
  const setTabletAhead =
    (hours: number) =>
    ({ changeAnswers }: Engine) =>
      changeAnswers({ current_server_timestamp: START_IN_SECONDS - hours * 3600 });
  const endAnswers = ({ platform }: Engine) => platform.polling.mockReturnValue(new Promise(() => {}));

  test.each<[string, number, { before?(engine: Engine): unknown; after?(engine: Engine): unknown }]>([
    ['nothing at all', 0, {}],
    ['an air alert that nobody taps', 0, { before: ({ dispatch }) => dispatch(airAlert()) }],
    [
      'an incident without end',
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
      'no answers since somebody touched the app',
      30,
      { before: ({ dispatch }) => dispatch(notifyUserActivityAction()), after: endAnswers },
    ],
    [
      'no answers while staff use the app for 70 seconds more',
      100,
      {
        before: ({ dispatch }) => dispatch(notifyUserActivityAction()),
        after(engine) {
          endAnswers(engine);
          for (const second of [20, 45, 70]) {
            setTimeout(() => engine.dispatch(notifyUserActivityAction()), second * 1000);
          }
        },
      },
    ],
    [
      "Android's own alert, which never ends",
      60,
      {
        before: () => {
          nativeOrderAlert.isActive = true;
        },
      },
    ],
    [
      'a player that fails for 20 seconds',
      20,
      {
        before: () => {
          const mended = Date.now() + 20_000;
          audio.beforeLoading = async () => {
            if (Date.now() < mended) throw new Error('busy');
          };
        },
      },
    ],
    [
      'a player that never answers when it is stopped',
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
    await engine.nextAnswer();
    after?.(engine);
    const heard: number[] = [];
    for (let second = 0; second <= 120; second++) {
      if (engine.isRinging()) heard.push(second);
      await jest.advanceTimersByTimeAsync(1000);
    }
    // It starts with the next check of the orders at the latest, and goes on until somebody taps the alert.
    expect(heard[0]).toBeGreaterThanOrEqual(seconds - 5);
    expect(heard[0]).toBeLessThanOrEqual(seconds + 5);
    expect(heard).toHaveLength(121 - (heard[0] ?? 0));
  });
});

test('a closed kitchen hears each new order for a moment only, and again once it opens', async () => {
  const { alert, appLog, changeAnswers, isRinging, nextAnswer, platform } = start();
  const record = jest.spyOn(appLog, 'incomingOrderAlertTruncated');
  changeAnswers({ provider_status_for_polling: 'inactive' });
  platform.put();
  await nextAnswer();
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
  await jest.advanceTimersByTimeAsync(5000);
  expect([alert(), isRinging()]).toEqual([undefined, false]);
  expect(record).toHaveBeenCalledTimes(1);
  await nextAnswer();
  expect(alert()).toBeUndefined();
  platform.put({ order_id: 501 });
  await nextAnswer();
  expect(alert()).toBe('incomingOrder');
  jest.setSystemTime(Date.now() - 3_600_000);
  await jest.advanceTimersByTimeAsync(5000);
  expect(alert()).toBeUndefined();
  changeAnswers({ provider_status_for_polling: 'active' });
  await nextAnswer();
  expect([alert(), isRinging()]).toEqual(['incomingOrder', true]);
});

test('a kitchen whose status the platform has not told yet does not count as closed', async () => {
  const { changeAnswers, dispatch, isRinging, nextAnswer, platform } = start();
  changeAnswers({ provider_status_for_polling: undefined });
  await nextAnswer();
  dispatch(cleanupStoreAction());
  dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { provider_status_for_polling: undefined })));
  platform.put();
  await nextAnswer();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(isRinging()).toBe(true);
});

describe('when a new order rings', () => {
  type Engine = ReturnType<typeof start>;
  type Step = (engine: Engine) => unknown;

  const byStaff = (...ids: number[]) => makeProviderInfos(ids);
  const order: Step = ({ nextAnswer, platform }) => {
    platform.put();
    return nextAnswer();
  };
  const unfetchedOrder: Step = async ({ nextAnswer, platform }) => {
    platform.fetchOrders.mockRejectedValue(new Error('offline'));
    platform.put();
    await nextAnswer();
    await nextAnswer();
  };
  const otherKitchensOrder: Step = ({ nextAnswer, platform }) => {
    platform.put({ order_id: 501, provider_id: 42 });
    return nextAnswer();
  };
  const wait =
    (seconds: number): Step =>
    () =>
      jest.advanceTimersByTimeAsync(seconds * 1000);
  const accepted: Step = ({ nextAnswer, platform }) => {
    platform.put({ provider_state: 'accepted', provider_state_for_app: 'accepted' });
    return nextAnswer();
  };
  const acceptedWhilePollsAreOld: Step = ({ changeAnswers, dispatch, ...engine }) => {
    changeAnswers({ orders: [makePollingOrder()] });
    dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload }));
    return accepted({ changeAnswers, dispatch, ...engine });
  };
  const touch: Step = ({ dispatch }) => dispatch(notifyUserActivityAction());
  const tap: Step = (engine) => engine.tap();
  const bell: Step = ({ dispatch }) => {
    dispatch(playSoundAction({ sound: 'startPrepBeep' }));
    return jest.advanceTimersByTimeAsync(0);
  };
  const logout: Step = ({ dispatch }) => {
    dispatch(cleanupStoreAction());
    return jest.advanceTimersByTimeAsync(0);
  };
  const androidRings: Step = ({ dispatch }) => {
    nativeOrderAlert.isActive = true;
    dispatch(stopSoundAction('incomingOrderRing'));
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
      'not after staff accepted it, though the polls still list it as new',
      byStaff(42),
      [order, true],
      [tap, false],
      [acceptedWhilePollsAreOld, false],
      [wait(70), false],
    ],
    ['also when it cannot be fetched', byStaff(42), [unfetchedOrder, true], [wait(60), true]],
    ['whatever else sounds', byStaff(42), [order, true], [bell, true], [wait(5), true]],
    ["not beside Android's own ring", byStaff(42), [order, true], [androidRings, false]],
    ['not for the next account', byStaff(42), [order, true], [logout, false]],
    ['while the app accepts it', infosWithAutomaticKitchen([42]), [order, true], [wait(6), true], [wait(1), false]],
    ['not after a tap, though the app accepts it', infosWithAutomaticKitchen([42]), [order, true], [tap, false]],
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
      'for staff, beside orders that the app accepts',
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
  test('starts although the first try fails', async () => {
    const { isRinging, nextAnswer, platform } = start();
    audio.beforeLoading = async () => {
      audio.beforeLoading = async () => {};
      throw new Error('busy');
    };
    platform.put();
    await nextAnswer();
    expect(isRinging()).toBe(false);
    await jest.advanceTimersByTimeAsync(1000);
    expect(isRinging()).toBe(true);
  });

  test('calls staff to an order that the app was to accept, and cannot fetch', async () => {
    const { alert, dispatch, isRinging, nextAnswer, platform } = start();
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42])));
    platform.fetchOrders.mockRejectedValue(new Error('offline'));
    platform.put();
    await nextAnswer();
    await nextAnswer();
    expect([alert(), isRinging()]).toEqual(['incomingOrder', false]);
    await jest.advanceTimersByTimeAsync(11_000);
    expect(isRinging()).toBe(true);

    platform.remove(500);
    await nextAnswer();
    expect([alert(), isRinging()]).toEqual([undefined, false]);
  });

  test('of an order that the app accepts outlasts the alert, which ends with the acceptance', async () => {
    const { alert, client, dispatch, isRinging, nextAnswer, platform } = start();
    jest.spyOn(client, 'acceptOrder2').mockResolvedValue({});
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42])));
    platform.put();
    await nextAnswer();
    await jest.advanceTimersByTimeAsync(3000);
    expect([alert(), isRinging()]).toEqual([undefined, true]);
  });

  test("goes on for an order that waits for staff, beside another kitchen's that the app accepts", async () => {
    const { dispatch, isRinging, nextAnswer, platform } = start();
    dispatch(getProviderInfosAsyncAction.success(infosWithAutomaticKitchen([42, 7])));
    platform.put({ provider_id: 7 });
    await nextAnswer();
    platform.put({ provider_id: 42, order_id: 501 });
    await nextAnswer();
    await jest.advanceTimersByTimeAsync(20_000);
    expect(isRinging()).toBe(true);
  });

  test('is not cut short by the bell for another order', async () => {
    const { dispatch, isRinging, nextAnswer, platform } = start();
    platform.put();
    await nextAnswer();
    dispatch(playSoundAction({ sound: 'startPrepBeep' }));
    await jest.advanceTimersByTimeAsync(0);
    expect(audio.sounds.map(({ loop }) => loop)).toEqual([true]);
    expect(isRinging()).toBe(true);
  });

  test('for an order to be begun ends as well', async () => {
    const { dispatch, isRinging } = start();
    dispatch(playSoundAction({ sound: 'startPrepRing' }));
    await jest.advanceTimersByTimeAsync(0);
    expect(isRinging()).toBe(true);
    dispatch(stopSoundAction('startPrepRing'));
    expect(isRinging()).toBe(false);
  });

  test('ends although another one was chosen in the meantime', async () => {
    const { dispatch, isRinging, nextAnswer, platform, tap } = start();
    platform.put();
    await nextAnswer();
    dispatch(setFlagsAction({ use_new_order_sound_v3: true }));
    await tap();
    expect(isRinging()).toBe(false);
  });
});

test('whoever opened a failed order has seen it, whatever the next fetch brings', async () => {
  const { alert, dispatch, nextAnswer, order, platform } = start();
  platform.put(failed);
  await nextAnswer();
  expect(order()?.should_show_failure_alert).toBe(true);
  dispatch(focusOrderAction({ orderId: '500' }));
  platform.put(failed);
  await nextAnswer();
  expect([order()?.should_show_failure_alert, alert()]).toEqual([false, undefined]);
});
