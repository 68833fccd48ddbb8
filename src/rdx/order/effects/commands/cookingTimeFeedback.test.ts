/*
 * Finishes the same order again and again with a mocked platform reply, and checks which feedback
 * staff get and when it is muted. Fake timers hold the clock still, so time passes only where a
 * test advances it.
 */
import type { ProviderSettings } from '@/api/contract/records/provider';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfo, makeProviderInfos } from '@/rdx/provider/testing/providers';
import { hideOrderCookingTimeFeedbackOverlayAction, runOrderCommandAction } from '../../actions';
import { startOrderEngine } from '../../testing/startOrderEngine';

const START = 1_700_000_000_000;

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * The provider's settings go into the store before the first finish, because muting is decided
 * from them at that moment.
 */
const start = async (alert_cooking_time_config: ProviderSettings['alert_cooking_time_config']) => {
  const engine = startOrderEngine();
  const provider_settings = { ...makeProviderInfo().provider_settings, alert_cooking_time_config };
  engine.dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42], { provider_settings })));
  engine.platform.put();
  await engine.nextPoll();
  const finish = jest.spyOn(engine.client, 'finishPreparation2');
  /** `seconds`: how late the order is ready; negative for early. */
  const finishOrder = async (seconds: number, isLate: boolean, isEarly = false) => {
    finish.mockResolvedValue({
      order_cooking_time_overlay_data: {
        order_preparation_discrepancy_seconds: seconds,
        do_show_late_cooking_time_feedback_overlay: isLate,
        do_show_early_cooking_time_feedback_overlay: isEarly,
      },
    });
    // Removes the feedback of the previous call, so that the returned value can only stem from
    // this one.
    engine.dispatch(hideOrderCookingTimeFeedbackOverlayAction());
    const payload = { order_id: '500' };
    // Attached as the follow-up command, so that a test can tell by its navigation whether the
    // order's screen was left.
    const next = { type: 'NAVIGATE_TO_LIST', payload: {} } as const;
    engine.dispatch(
      runOrderCommandAction({ type: 'DO_FINISH_PREPARATION', payload, on_success_command_portrait_mode: next }),
    );
    // Lets the mocked reply and its follow-up actions run without moving the clock, which the test
    // of timed muting relies on.
    await jest.advanceTimersByTimeAsync(0);
    return engine.getState().order.cookingTimeFeedbackInfo;
  };
  return { ...engine, finishOrder, settings: () => engine.getState().order.cookingTimeFeedbackMuteSettings };
};

// The flags decide between late and early, not the sign of the seconds: -240 with both flags gives
// "late" with 240. Without a flag there is no feedback, and the attached navigation runs.
test.each<[number, boolean, boolean, object | null, number]>([
  [-240, true, true, { isOrderLate: true, orderDiffSeconds: 240, orderId: '500' }, 0],
  [-240, false, true, { isOrderEarly: true, orderDiffSeconds: 240, orderId: '500' }, 0],
  [30, false, false, null, 1],
])('%d seconds, late %s, early %s', async (seconds, isLate, isEarly, feedback, navigations) => {
  const { count, finishOrder } = await start(null);
  expect(await finishOrder(seconds, isLate, isEarly)).toEqual(feedback);
  // The feedback is shown on the order's screen, which stays open.
  expect(count('@navigation/NAVIGATE')).toBe(navigations);
});

test('feedback is muted for the next two orders if the provider has set that', async () => {
  const { finishOrder } = await start({ mute_seconds: 0, mute_order_count: 2 });
  const shown = [];
  for (let order = 0; order < 5; order++) shown.push((await finishOrder(240, true)) !== null);
  // The first order shows feedback and starts the muting. The second is counted (0 + 1 is below
  // 2), the third reaches the limit (1 + 1) and ends it, so the fourth shows feedback and mutes
  // the fifth.
  expect(shown).toEqual([true, false, false, true, false]);
});

test('feedback is muted for a while if the provider has set that', async () => {
  const { finishOrder, settings } = await start({ mute_seconds: 600, mute_order_count: 0 });
  await finishOrder(240, true);
  // A count of 0 means no limit by orders, so only the time can end the muting.
  expect(settings()).toMatchObject({ isMutedTillOrderCount: false });
  await jest.advanceTimersByTimeAsync(590_000);
  expect(await finishOrder(240, true)).toBeNull();
  // Now exactly 600 seconds have passed since the feedback, and the end itself already counts as
  // unmuted.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await finishOrder(240, true)).toMatchObject({ isOrderLate: true });
});
