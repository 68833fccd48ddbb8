/*
 * Runs the menu epics against a real store, with the platform's three operations replaced by mocks
 * that a test answers by hand. Each test starts its own store, opens a kitchen's menu, chooses
 * statuses and then gives or refuses the answers one by one, which makes overlaps between changes,
 * menus and logouts repeatable. The clock is fake, so time passes only when a test or one of its
 * helpers moves it. What counts is the number of requests sent, the state seen through selectors
 * and the actions recorded by the store.
 */
import { AppApiClient } from '@/api/AppApiClient';
import { ServerResponseError } from '@/api/http/errors';
import { config } from '@/config';
import { logger } from '@/foundation/logger';
import { TranslationsService } from '@/foundation/translations/TranslationsService';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { logoutAsync } from '@/rdx/session/actions';
import { showSnackBar } from '@/rdx/snackBar/slice';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import {
  checkHiddenItemsReminderAction,
  checkOutOfStockReminderAction,
  cleanupMenuManagementAction,
  getMenuAsyncAction,
  getMenuItemCounts,
  updateMenuItemAvailabilityAsyncAction,
} from './actions';
import { menuManagementEpics } from './effects';
import { selectIsHiddenItemsReminderVisible, selectIsOutOfStockReminderVisible, selectMenu } from './selectors';
import { selectIsMenuAvailabilityUpdating } from './selectors/menu';
import { category, dish, hidden, inStock, soldOut } from './testing/menu';
import type { UIMenuItemAvailabilityStatus } from './types/availability';

/**
 * The fake clock starts here in each test, so that the reminder intervals don't depend on when the
 * tests run.
 */
const START = 1_700_000_000_000;
/**
 * In milliseconds: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000;

/**
 * Dish 10 is the one that choose changes by default and dishName reads. Dish 11 gives the tests a
 * second item to change and isn't affected by the arguments.
 */
const menuOf = (name: string, availability = inStock) => ({
  categories: [category(1, 'All', [dish(10, name, [], availability), dish(11, 'Bread')])],
});

/** Lets a test answer the requests of one operation, in their order, when it likes. */
const answerByHand = <Reply>(operation: jest.SpyInstance<Promise<Reply>>) => {
  // Oldest first. A request that the epic has dropped stays in here, because the mock takes no
  // notice of the abort signal; a test must answer it before it can reach the later ones. With
  // nothing waiting, give and refuse only move the clock.
  const waiting: { resolve(reply: Reply): void; reject(error: unknown): void }[] = [];
  operation.mockImplementation(() => new Promise((resolve, reject) => waiting.push({ resolve, reject })));
  return {
    requests: operation.mock.calls,
    async give(reply: Reply) {
      waiting.shift()?.resolve(reply);
      // Lets the promise callbacks and short timers behind the answer run, so that the epics have
      // dealt with it before the test goes on.
      await jest.advanceTimersByTimeAsync(20);
    },
    async refuse(error: unknown = new Error('offline')) {
      waiting.shift()?.reject(error);
      await jest.advanceTimersByTimeAsync(20);
    },
  };
};

/**
 * The kitchens have to be in the store before a change is chosen, or the epic takes it for one of
 * a signed-out account and sends nothing. More than one id makes a group account. The mocks may be
 * set up after the store has started, because the epics look the operations up at each request.
 */
const start = (providerIds = [42]) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const translations = new TranslationsService();
  const store = startStore(menuManagementEpics, { apiClient, translations, config });
  store.dispatch(getProviderInfosAsyncAction.success(makeProviderInfos(providerIds)));
  const { deliveryMenu, deliveryProviderApp } = apiClient.deliveryProviderClient;
  const menu = () => store.getState().menuManagement.menu;
  return {
    ...store,
    menus: answerByHand(jest.spyOn(deliveryMenu, 'getMenu')),
    changes: answerByHand(jest.spyOn(deliveryMenu, 'updateMenuItemAvailability')),
    counts: answerByHand(jest.spyOn(deliveryProviderApp, 'getProviderMenuItemCountsByStatus')),
    open: (providerId: number) => store.dispatch(getMenuAsyncAction.request({ providerId })),
    choose: (newAvailability: UIMenuItemAvailabilityStatus, itemId = 10, providerId = 42) =>
      store.dispatch(updateMenuItemAvailabilityAsyncAction.request({ providerId, itemId, newAvailability })),
    menu,
    // Undefined as long as the store holds no menu with dish 10.
    dishName: () => selectMenu(store.getState()).entities.dish[10]?.name?.value,
    isUpdating: () => selectIsMenuAvailabilityUpdating(store.getState()),
    // Takes an action creator as it is, since that has a type of its own.
    count: ({ type }: { type: string }) => store.actions.filter((action) => action.type === type).length,
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: START });
  jest.spyOn(logger, 'error').mockReturnValue(undefined);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('a change', () => {
  it('is sent, and updating lasts until the menu that shows it is there', async () => {
    const { open, choose, menus, changes, menu, isUpdating } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    choose('notToday');
    // The status notToday is sent as out of stock with a scheduled return.
    expect(changes.requests).toEqual([
      [{ menu_item_id: 10, to_status: 'out_of_stock', should_schedule_in_stock_transition: true, provider_id: 42 }],
    ]);
    await changes.give({});
    // The change is answered, but the menu that follows it is not. This refetch must not set the
    // fetching state back to waiting.
    expect([isUpdating(), menu().fetchingState]).toEqual([true, 'success']);
    await menus.give(menuOf('Soup', soldOut));
    expect([isUpdating(), menu().indefinitelyOutOfStockItemCount]).toEqual([false, 1]);
  });

  it('waits for the one before it, and each failure is told', async () => {
    const { open, choose, menus, changes, isUpdating, count } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    choose('hidden');
    choose('nevermore', 11);
    choose('available');
    // The other two choices are still queued behind the first.
    expect(changes.requests).toHaveLength(1);
    await changes.refuse();
    await changes.give({});
    await menus.give(menuOf('Soup'));
    // Whether the first one reached the platform, nobody knows: what the menu said before does not count.
    expect([changes.requests.length, isUpdating()]).toEqual([3, true]);
    // Refuses the third change. With the first that makes two failures, hence two snack bars; the
    // second went through.
    await changes.refuse();
    expect([isUpdating(), count(showSnackBar)]).toEqual([false, 2]);
  });

  it('to what the item is already needs no request, unless a refetch failed', async () => {
    const { open, choose, menus, changes, isUpdating } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    choose('available');
    expect([changes.requests.length, isUpdating()]).toEqual([0, false]);
    choose('hidden');
    await changes.give({});
    // The store still holds the menu from before the change, in which the dish is available,
    // although the platform has hidden it.
    await menus.refuse();
    expect(isUpdating()).toBe(false);
    choose('available');
    // Going by the old menu, the last choice would look done already and the dish would stay
    // hidden.
    expect(changes.requests).toHaveLength(2);
  });

  it('whose answer got lost makes a menu that is still on its way be requested anew', async () => {
    const { open, choose, menus, changes, dishName } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    open(42);
    choose('hidden');
    // The second menu request is still open here. The failure makes the epic drop it and send a
    // third.
    await changes.refuse();
    // Answers the dropped second request, so this name must not get into the store.
    await menus.give(menuOf('Old soup'));
    choose('available');
    expect([dishName(), changes.requests.length]).toEqual(['Soup', 2]);
    await menus.give(menuOf('Hidden soup', hidden));
    expect(dishName()).toBe('Hidden soup');
  });

  it('is judged by the menu of its own kitchen', async () => {
    const { open, choose, menus, changes } = start([42, 43]);
    open(43);
    await menus.give(menuOf('Sushi', hidden));
    choose('hidden', 10, 42);
    // Dish 10 is hidden in kitchen 43, but the change is for kitchen 42, where the same id says
    // nothing about the status.
    expect(changes.requests).toHaveLength(1);
  });

  it('is waited for, also after an answer to one from before the menu was left', async () => {
    const { open, choose, menus, changes, dispatch, isUpdating } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    choose('hidden');
    dispatch(cleanupMenuManagementAction());
    open(42);
    await menus.give(menuOf('Soup'));
    choose('hidden', 11);
    // Answers the change of dish 10 from before the cleanup. Only now is that of dish 11 sent.
    await changes.give({});
    await menus.give(menuOf('Soup', hidden));
    await changes.give({});
    // The menu that just came was requested before dish 11 was changed, so updating has to last
    // for one more.
    expect(isUpdating()).toBe(true);
    await menus.give(menuOf('Soup', hidden));
    expect(isUpdating()).toBe(false);
  });

  it('leaves with the account', async () => {
    const { open, choose, menus, changes, dispatch, isUpdating, count } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    choose('hidden');
    choose('hidden', 11);
    dispatch(logoutAsync.success());
    dispatch(cleanupStoreAction());
    // The first change was already sent, but its late answer must not raise a snack bar for
    // whoever comes next. The second was still queued and is never sent.
    await changes.refuse();
    // No kitchen is signed in any more, so this fails without a request and without a snack bar.
    choose('hidden');
    expect([changes.requests.length, isUpdating(), count(showSnackBar)]).toEqual([1, false, 0]);
  });
});

describe('the menu in the store', () => {
  it('is that of the kitchen opened last', async () => {
    const { open, choose, menus, changes, dispatch, dishName } = start([42, 43]);
    open(42);
    await menus.give(menuOf('Soup'));
    choose('hidden');
    dispatch(cleanupMenuManagementAction());
    open(43);
    await changes.give({});
    // One request for each opening. The answer for kitchen 42 must not fetch its menu again while
    // 43 is open.
    expect(menus.requests).toHaveLength(2);
    await menus.give(menuOf('Sushi'));
    expect(dishName()).toBe('Sushi');
  });

  it('does not come back after it was left', async () => {
    const { open, menus, dispatch, dishName } = start();
    open(42);
    dispatch(cleanupMenuManagementAction());
    expect(menus.requests[0]?.[1]?.signal?.aborted).toBe(true);
    // The mock answers in spite of the abort, as a reply that was already on its way would.
    await menus.give(menuOf('Soup'));
    expect(dishName()).toBeUndefined();
  });

  // Each row holds the platform's message and the two flags that it must lead to.
  it.each([
    ['PROVIDER_HAS_NO_VALID_MENU', true, false],
    ['PROVIDER_WITH_IMAGE_NOT_FOUND', false, true],
    ['OTHER', false, false],
  ])('stays when the platform says %s, until the next answer', async (message, hasNoValidMenu, hasNoValidImage) => {
    const { open, menus, menu, dishName } = start();
    open(42);
    await menus.give(menuOf('Soup'));
    open(42);
    await menus.refuse(new ServerResponseError({ code: 1, message }, ''));
    expect(menu()).toMatchObject({ fetchingState: 'failure', hasNoValidMenu, hasNoValidImage });
    expect(dishName()).toBe('Soup');
    open(42);
    // Asking again clears both flags at once, before an answer is there.
    expect(menu()).toMatchObject({ fetchingState: 'waiting', hasNoValidMenu: false, hasNoValidImage: false });
  });
});

describe('the reminders', () => {
  // The two items that come back by themselves are in every case, to show that they raise no
  // reminder.
  const someOf = (changes: object) => ({
    temporarily_out_of_stock: 2,
    indefinitely_out_of_stock: 0,
    hidden: 0,
    in_stock: 40,
    ...changes,
  });
  const startWithCounts = async (changes: object, providerIds?: number[]) => {
    const app = start(providerIds);
    app.dispatch(getMenuItemCounts.request());
    // For a group account no request was sent, so this finds nothing to answer.
    await app.counts.give(someOf(changes));
    const visible = () => {
      // The counts have already led to a first decision. Checking again must not take away a
      // reminder that is visible.
      app.dispatch(checkOutOfStockReminderAction());
      app.dispatch(checkHiddenItemsReminderAction());
      return [selectIsOutOfStockReminderVisible(app.getState()), selectIsHiddenItemsReminderVisible(app.getState())];
    };
    return { ...app, visible };
  };

  it.each<[string, object, number[], boolean[]]>([
    ['of what is sold out for good', { indefinitely_out_of_stock: 3 }, [42], [true, false]],
    ['of what is hidden', { hidden: 1 }, [42], [false, true]],
    ['not of what comes back by itself', {}, [42], [false, false]],
    ['not in a group account', { hidden: 1 }, [42, 43], [false, false]],
  ])('remind %s', async (_, counts, providerIds, expected) => {
    expect((await startWithCounts(counts, providerIds)).visible()).toEqual(expected);
  });

  it('stay away for a day after a change, also when the menu is left and opened again, and a check that changes nothing leaves the state alone', async () => {
    const { open, choose, menus, changes, visible, getState, dispatch } = await startWithCounts({});
    open(42);
    await menus.give(menuOf('Soup'));
    choose('hidden');
    await changes.give({});
    await menus.give(menuOf('Soup', hidden));
    dispatch(cleanupMenuManagementAction());
    open(42);
    await menus.give(menuOf('Soup', hidden));
    const before = getState();
    expect(visible()).toEqual([false, false]);
    // The very same object, not just an equal one, so that a check without a result gives
    // subscribers nothing new.
    expect(getState()).toBe(before);
    jest.advanceTimersByTime(DAY);
    // The hidden dish was held back only by the time since the change. Nothing is sold out, so the
    // other reminder stays away.
    expect(visible()).toEqual([false, true]);
  });
});
