/*
 * Runs actions through the root reducer and reads the outcome with the provider selectors, so
 * reducer cases and selectors are checked together. Scenarios grow from an empty store by loading
 * provider infos, feeding in poll answers or dispatching single actions, in the order in which the
 * app would see them. States are plain values, so a test can branch from one state without
 * disturbing another. The last test leaves the store aside and compares the exported actions with
 * the list of action types.
 */
import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';
import type { ProviderSettings } from '@/api/contract/records/provider';
import { allReducers, type RootState } from '@/rdx/allReducers';
import { announcePollingResponse } from '@/rdx/order/actions';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import * as actions from './actions';
import * as selectors from './selectors';
import { makeProviderInfo, makeProviderInfos } from './testing/providers';
import { ProviderActionsTypes } from './types/ProviderActionsTypes';

const rootReducer = combineReducers(allReducers);
/**
 * The leading 'start' action matches no case of the provider reducer. It turns an undefined state
 * into the initial one, so the first real step already finds a complete state. Each step then
 * works on the result of the one before.
 */
const reduce = (state: RootState | undefined, ...steps: UnknownAction[]) =>
  steps.reduce<RootState>((next, action) => rootReducer(next, action), rootReducer(state, { type: 'start' }));

/**
 * Without arguments the helper yields a single provider with id 42, on which the later tests rely.
 */
const load = (...infos: Parameters<typeof makeProviderInfos>) =>
  actions.getProviderInfosAsyncAction.success(makeProviderInfos(...infos));
/**
 * The changes are spread last, so they can override any other field of the answer.
 */
const answer = (
  providerAvailabilityStates: AnnouncePollingResponse['providerAvailabilityStates'],
  changes: Partial<AnnouncePollingResponse> = {},
) => announcePollingResponse(makePollingAnnouncement({ providerAvailabilityStates, ...changes }));

describe('the availability that polling reports', () => {
  // The pair is ordered as previous, then current.
  const statuses = (state: RootState) => [
    selectors.selectPreviousProviderAvailabilityStates(state),
    selectors.selectAvailabilityStates(state),
  ];

  it('keeps the previous statuses until the next poll', () => {
    // Loading already stores a status for both providers, so the first poll has something to copy
    // into the previous statuses.
    const seeded = reduce(undefined, load([42, 7]));
    const unchanged = reduce(seeded, answer({ 42: 'active', 7: 'active' }));
    const both = { 42: 'active', 7: 'active' };
    expect(statuses(unchanged)).toEqual([both, both]);
    // Provider 42 is missing from this answer and keeps 'active', while 7 changes; the previous
    // statuses still show both as active.
    const changed = reduce(unchanged, answer({ 7: 'inactive' }));
    expect(statuses(changed)).toEqual([both, { 42: 'active', 7: 'inactive' }]);
    // A repeated answer moves the change into the previous statuses too, so the difference between
    // the two maps lasts for one poll.
    expect(statuses(reduce(changed, answer({ 7: 'inactive' })))[0]).toEqual({ 42: 'active', 7: 'inactive' });
  });

  // A busy provider counts as available and ends the reminder, whereas 'inactive' and 'hidden'
  // leave it. With two providers it ends whatever the status is.
  it.each([
    [[42], 'busy', false],
    [[42], 'inactive', true],
    [[42], 'hidden', true],
    [[42, 7], 'inactive', false],
  ] as const)(
    'with providers %j, the first one %s, keeps the offline reminder visible: %s',
    (ids, status, expected) => {
      // The reminder has to be shown before the answer arrives, because a poll can clear the flag
      // but doesn't set it.
      const reminded = reduce(undefined, load([...ids]), actions.showProviderInactiveModalAction());
      expect(selectors.selectShouldShowProviderInactiveModal(reduce(reminded, answer({ 42: status })))).toBe(expected);
    },
  );

  it("converts the end of a busy time to the app's clock", () => {
    // The fake clock is set in milliseconds, the schedule below in seconds.
    jest.useFakeTimers({ now: 1_800_000_000_000 });
    const schedule = { scheduledStatusToActiveTimestampMap: { 42: 1600 }, currentServerTimestamp: 1000 };
    const busy = reduce(undefined, answer({ 42: 'busy' }, schedule));
    // The busy time ends 1600 - 1000 = 600 seconds after the server's time, so 600 is added to the
    // app's 1,800,000,000 seconds.
    expect(selectors.selectProviderTimeToActiveSecondsByProviderId(busy, 42)).toBe(1_800_000_600);
    jest.useRealTimers();
  });
});

it('a change of the status is in transition until the polls confirm it', () => {
  const { request, success, failure } = actions.updateProviderAvailabilityAsyncAction;
  // Reads the transition of the account's first provider, which is 42 here, the same id that the
  // actions below use.
  const isChanging = (...steps: UnknownAction[]) =>
    selectors.selectIsProviderAvailabilityInTransition(reduce(undefined, load(), ...steps));
  const ask = request({ providerId: 42, requestedAvailabilityState: 'busy' });
  const taken = { providerId: 42, optimisticAvailabilityState: 'busy', isOnlyScheduleChanged: false } as const;
  expect(isChanging(ask)).toBe(true);
  // A failed request leaves no optimistic status behind, so nothing remains to be confirmed.
  expect(isChanging(ask, failure({ providerId: 42, error: 'offline' }))).toBe(false);
  // The request has succeeded, but the optimistic 'busy' still differs from the status stored on
  // loading.
  expect(isChanging(ask, success(taken))).toBe(true);
  expect(isChanging(ask, success(taken), answer({ 42: 'busy' }))).toBe(false);
  // If only the schedule changed, the polled status may already equal the optimistic one, so a
  // matching poll proves nothing. The transition then lasts until it is finished explicitly.
  const moved = success({ ...taken, isOnlyScheduleChanged: true });
  expect(isChanging(ask, moved, answer({ 42: 'busy' }))).toBe(true);
  const finish = actions.finishProviderAvailabilityTransition({ providerId: 42 });
  expect(isChanging(ask, moved, answer({ 42: 'busy' }), finish)).toBe(false);
  const idle = reduce(undefined, load());
  // Finishing without an optimistic status must change nothing; toBe checks that even the object
  // reference stays the same, so subscribers aren't notified in vain.
  expect(reduce(idle, finish).provider).toBe(idle.provider);
});

it('the built-in reasons are used if those of the platform could not be fetched', () => {
  const { request, success, failure } = actions.fetchProviderInactiveStateReasonsAsyncAction;
  const ask = request({ locale: 'et-EE' });
  const failed = reduce(undefined, ask, failure('offline'));
  const lists = [
    selectors.selectMainInactiveReasonsForProviders(failed),
    selectors.selectLongTermInactiveReasonsForProviders(failed),
    selectors.selectLeavingTarvReasonsForProviders(failed),
  ];
  // The lengths are those of the built-in lists, so this line has to follow any change to them.
  expect(lists.map((list) => list.length)).toEqual([7, 3, 6]);
  // The last main reason is the one marked as a long-term closure, and the last long-term reason
  // the one marked as leaving.
  expect([lists[0]?.at(-1)?.is_long_term_closure, lists[1]?.at(-1)?.is_leaving_tarv]).toEqual([true, true]);

  const fetched = {
    fetched_main_inactive_change_reasons: [],
    fetched_long_term_inactive_change_reasons: [],
    fetched_leaving_tarv_reasons: [],
  };
  // A successful retry must clear the earlier error, even if the fetched lists are empty.
  const { requestState, error } = reduce(failed, ask, success(fetched)).provider.providerInactiveReasons;
  expect([requestState, error]).toEqual(['success', null]);
});

it('distinguishes single providers from groups', () => {
  const describeAccount = (state: RootState) => [
    selectors.selectIsSingleProviderMode(state),
    selectors.selectIsDarkKitchenMode(state),
    selectors.selectEntityName(state),
    selectors.selectFirstProviderId(state),
    selectors.selectMinProviderId(state),
    selectors.selectProviderInfos(state).map(({ provider_id }) => provider_id),
  ];
  // The ids are deliberately not in ascending order, to tell the first provider from the one with
  // the lowest id.
  const group = { ...makeProviderInfos([42, 7]), dark_kitchen_name: 'Harbour Kitchens' };
  // Before anything is loaded the account is neither single nor a group, as both modes need at
  // least one id.
  expect(describeAccount(reduce(undefined))).toEqual([false, false, undefined, undefined, undefined, []]);
  expect(describeAccount(reduce(undefined, load()))).toEqual([true, false, 'Kitchen 42', 42, 42, [42]]);
  // The first id follows the order of provider_ids, hence 42, while the infos come out as 7, 42,
  // because JavaScript lists integer keys in ascending order.
  expect(describeAccount(reduce(undefined, actions.getProviderInfosAsyncAction.success(group)))).toEqual([
    false,
    true,
    'Harbour Kitchens',
    42,
    7,
    [7, 42],
  ]);
});

it('lists the providers that accept no orders first, then sorts by name', () => {
  const names = { 1: 'Bread', 2: 'Zander', 3: 'Apple', 4: 'Crab' };
  const infos = makeProviderInfos([1, 2, 3, 4]);
  // Object.entries returns the keys as strings, so they are turned back into numbers for the ids.
  for (const [id, value] of Object.entries(names)) {
    infos.provider_info[Number(id)] = makeProviderInfo({
      provider_id: Number(id),
      provider_name: { value, locale: 'en_US' },
    });
  }
  const state = reduce(
    undefined,
    actions.getProviderInfosAsyncAction.success(infos),
    answer({ 2: 'inactive', 4: 'busy' }),
  );
  const list = selectors.selectProviderInfosWithAvailabilityState(state);
  // Zander leads despite its name because provider 2 is inactive. Crab is busy, which still counts
  // as accepting orders, so it is sorted by name among the others.
  expect(list.map(({ name }) => name.value)).toEqual(['Zander', 'Apple', 'Bread', 'Crab']);
  expect(list[0]?.workingHours).toBe('00:00 - 23:59');
});

type Flow = ProviderSettings['order_flow_settings'];
const byTill: Flow = { waiting_confirmation: { condition_type: 'by_other_actor' } };
const instant: Flow = {
  accepted: { condition_type: 'instant' },
  waiting_preparing_confirmation: { condition_type: 'instant' },
};

// The same flow gives different results by alert type: with the till confirming, new orders yield
// null but failed orders 60,000 ms. Adding the instant steps brings the interval back for new
// orders.
it.each<[string, Flow, 'incomingOrder' | 'failedOrder', number | null]>([
  ['new orders that the till accepts', byTill, 'incomingOrder', null],
  ['failed orders, whoever accepted them', byTill, 'failedOrder', 60_000],
  ['new orders whose preparation starts at once', { ...byTill, ...instant }, 'incomingOrder', 60_000],
  ['new orders that nobody else accepts', {}, 'incomingOrder', 60_000],
])('alerts for %s are not shown again for the expected time', (_case, order_flow_settings, alertType, expected) => {
  const { provider_settings } = makeProviderInfo();
  // Only the order flow is replaced; the other settings stay as the helper made them.
  const state = reduce(undefined, load([42], { provider_settings: { ...provider_settings, order_flow_settings } }));
  expect(selectors.selectOrderAlertRecencyInterval(state, alertType)).toBe(expected);
});

it('alerts for new orders are shown if at least one provider of the account accepts them in the app', () => {
  const infos = makeProviderInfos([42, 7]);
  const settings = infos.provider_info[42]?.provider_settings;
  // Provider 42 leaves confirmation to the till and 7 keeps the helper's settings, so the account
  // still gets the interval.
  if (settings) settings.order_flow_settings = byTill;
  const state = reduce(undefined, actions.getProviderInfosAsyncAction.success(infos));
  expect(selectors.selectOrderAlertRecencyInterval(state, 'incomingOrder')).toBe(60_000);
});

it('unknown providers have safe defaults', () => {
  const state = reduce(undefined, load());
  expect(selectors.selectCanProviderDelayOrdersByProviderId(state, undefined)).toBe(false);
  // A missing id and an id without stored infos are different cases: the first gives false, the
  // second true.
  expect(selectors.selectCanProviderDelayOrdersByProviderId(state, 99)).toBe(true);
  expect(selectors.selectIsNonInstantParallelFlowByProviderId(state, 99)).toBe(true);
  expect([selectors.selectShardingKey(state), selectors.selectShardingKeyId(state)]).toEqual(['', 0]);
});

it('ProviderActionsTypes contains the type of every provider action', () => {
  // Plain action creators carry their own type, while async ones are objects with three creators.
  // Another kind of export from the actions module would break this mapping.
  const types = Object.values(actions).flatMap((action) =>
    'type' in action ? action.type : [action.request.type, action.success.type, action.failure.type],
  );
  // arrayContaining lets the list hold further types, but fails as soon as the type of an exported
  // action is absent.
  expect(Object.values(ProviderActionsTypes)).toEqual(expect.arrayContaining(types));
});
