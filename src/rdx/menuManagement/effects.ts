import type { Action, PayloadActionCreator } from '@reduxjs/toolkit';
import {
  concatMap,
  EMPTY,
  filter,
  finalize,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import type { MenuItemCounts } from '@/api/contract/records/menu';
import type { Config } from '@/config';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import { finishInPieces } from '@/foundation/finishInPieces';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectIsDarkKitchenMode, selectProviderIdsWhenLoggedIn } from '@/rdx/provider/selectors';
import { showSnackBar } from '@/rdx/snackBar/slice';
import { cleanupStoreAction } from '@/rdx/system/slice';
import type { AppServices } from '@/services/AppServices';
import {
  allowHiddenItemsReminderToBeVisibleAction,
  allowOutOfStockReminderToBeVisibleAction,
  checkHiddenItemsReminderAction,
  checkOutOfStockReminderAction,
  cleanupMenuManagementAction,
  disallowHiddenItemsReminderToBeVisibleAction,
  disallowOutOfStockReminderToBeVisibleAction,
  getMenuAsyncAction,
  getMenuItemCounts,
  menuItemAlreadyInThisStatusAction,
  updateMenuItemAvailabilityAsyncAction,
} from './actions';
import {
  selectIsHiddenItemsReminderAllowedToBeVisible,
  selectIsMenuOutdated,
  selectIsOutOfStockReminderAllowedToBeVisible,
  selectLastDateWhenHiddenItemsReminderWasShown,
  selectLastDateWhenOutOfStockReminderWasShown,
  selectMenuItemById,
  selectMenuProviderId,
  selectShouldHiddenItemsReminderBeBlocked,
  selectShouldOutOfStockReminderBeBlocked,
} from './selectors';
import type { NormalizedMenu, UpdateMenuItemAvailabilityPayload } from './types';
import { getProviderUpdateMenuItemAvailabilityRequest, toUIAvailabilityStatus } from './types/availability';
import { normalizeData } from './types/normalizeData';

const { request, success, failure } = updateMenuItemAvailabilityAsyncAction;

/**
 * Fetches the menu when it is opened, and after each change. Only the kitchen that was opened last counts: staff must not see
 * the dishes of another one under its name.
 */
const getMenuEpic: AppEpic = (action$, state$, { apiClient }) => {
  const fetchMenu = (provider_id: number) => {
    // Staff who wait in vain open the menu again and again. Requests that hang must not take the connections of the polls.
    const abortion = new AbortController();
    const { getMenu } = apiClient.deliveryProviderClient.deliveryMenu;
    return settleRequest(
      getMenuAsyncAction,
      async () => finishInPieces(normalizeData(await getMenu({ provider_id }, { signal: abortion.signal }))),
      'Failed to get menu.',
    ).pipe(finalize(() => abortion.abort()));
  };
  const left$ = action$.pipe(actionFilter(cleanupMenuManagementAction));
  // The platform may have carried out a change that failed here. A menu that was requested before would not show it.
  const changeFailed$ = action$.pipe(actionFilter(failure));
  return action$.pipe(
    actionFilter<ReturnType<typeof getMenuAsyncAction.request | typeof success>>([getMenuAsyncAction.request, success]),
    map(({ payload }) => payload.providerId),
    filter((providerId) => providerId === selectMenuProviderId(state$.value)),
    switchMap((providerId) =>
      changeFailed$.pipe(
        startWith(null),
        switchMap(() => fetchMenu(providerId)),
        take(1),
        takeUntil(left$),
      ),
    ),
  );
};

/** True when the item already has the chosen status. Only an up-to-date menu of the same kitchen can tell. */
const isDone = ({ providerId, itemId, newAvailability }: UpdateMenuItemAvailabilityPayload, state: RootState) => {
  const item = providerId === selectMenuProviderId(state) && selectMenuItemById(state, itemId);
  return !selectIsMenuOutdated(state) && !!item && toUIAvailabilityStatus(item.availability) === newAvailability;
};

const tellFailure = ({ translations }: AppServices) => {
  const message = translations
    .getGlobalIntl()
    .formatMessage({ id: $tk.errors.MenuManagement.updateAvailabilityFailed });
  return [showSnackBar({ message, timeoutMs: 3000 })];
};

const change = (
  payload: UpdateMenuItemAvailabilityPayload,
  state: RootState,
  services: AppServices,
): Observable<Action> => {
  const { providerId, itemId, newAvailability } = payload;
  // The choice may be older than a logout. It must not be sent for the next account.
  if (!selectProviderIdsWhenLoggedIn(state)?.includes(providerId)) return of(failure(new Error('Signed out')));
  if (isDone(payload, state)) return of(menuItemAlreadyInThisStatusAction(payload));
  const body = { ...getProviderUpdateMenuItemAvailabilityRequest(itemId, newAvailability), provider_id: providerId };
  return settleRequest(
    { success: () => success({ providerId }), failure },
    () => services.apiClient.deliveryProviderClient.deliveryMenu.updateMenuItemAvailability(body),
    'Failed to update menu item availability.',
  ).pipe(concatMap((outcome) => (failure.match(outcome) ? [outcome, ...tellFailure(services)] : [outcome])));
};

/** One after the other, so that the last choice reaches the platform last, and staff are told of each failure. */
const updateMenuItemAvailabilityEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    startWith(null),
    // A logout drops the changes that still wait.
    switchMap(() =>
      action$.pipe(
        actionFilter(request),
        concatMap(({ payload }) => change(payload, state$.value, services)),
      ),
    ),
  );

const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    map(() => cleanupMenuManagementAction()),
  );

/** A menu that comes in the meantime has newer counts, so that the answer is ignored. */
const getMenuItemCountsEpic: AppEpic = (action$, state$, { apiClient }) => {
  const overtaken$ = action$.pipe(actionFilter<Action>([getMenuAsyncAction.success, cleanupStoreAction]));
  return action$.pipe(
    actionFilter(getMenuItemCounts.request),
    switchMap(() =>
      selectIsDarkKitchenMode(state$.value)
        ? of(getMenuItemCounts.failure(new Error('Menu item count fetch skipped for group account')))
        : settleRequest(
            getMenuItemCounts,
            () => apiClient.deliveryProviderClient.deliveryProviderApp.getProviderMenuItemCountsByStatus(),
            'Failed to get menu item counts.',
          ).pipe(takeUntil(overtaken$)),
    ),
  );
};

/** Each dish and option counts once, however often it stands in the menu. */
const countItems = ({ entities }: NormalizedMenu): MenuItemCounts => {
  const count = { available: 0, notToday: 0, nevermore: 0, hidden: 0 };
  for (const table of [entities.dish, entities.option]) {
    for (const { availability } of Object.values(table)) count[toUIAvailabilityStatus(availability)] += 1;
  }
  return {
    temporarily_out_of_stock: count.notToday,
    indefinitely_out_of_stock: count.nevermore,
    hidden: count.hidden,
    in_stock: count.available,
  };
};

const updateMenuItemCountsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(getMenuAsyncAction.success),
    map(({ payload }) => getMenuItemCounts.success(countItems(payload))),
  );

interface Reminder {
  check: PayloadActionCreator;
  allow: PayloadActionCreator;
  disallow: PayloadActionCreator;
  interval: 'outOfStockReminderInterval' | 'hiddenItemsReminderInterval';
  selectIsAllowed(state: RootState): boolean;
  selectIsBlocked(state: RootState): boolean;
  /** When the reminder was shown, or an item was changed, for the last time. */
  selectLastDate(state: RootState): number;
}

const decide = (reminder: Reminder, state: RootState, config: Config): Action | undefined => {
  // Not for group accounts, where each kitchen has a menu of its own.
  if (selectIsDarkKitchenMode(state)) return reminder.disallow();
  const isAllowed = reminder.selectIsAllowed(state);
  if (reminder.selectIsBlocked(state)) return isAllowed ? reminder.disallow() : undefined;
  const isRecent = TarvAdjustedDate.now() - reminder.selectLastDate(state) < config[reminder.interval];
  return isAllowed || isRecent ? undefined : reminder.allow();
};

/** Shows the reminder once a day at most. It is checked when the counts come or a screen asks, not by a timer. */
const createReminderEpic =
  (reminder: Reminder): AppEpic =>
  (action$, state$, { config }) =>
    action$.pipe(
      // Every menu that comes is followed by its counts.
      actionFilter<Action>([reminder.check, getMenuItemCounts.success]),
      mergeMap(() => {
        const decision = decide(reminder, state$.value, config);
        return decision ? of(decision) : EMPTY;
      }),
    );

const outOfStockReminderEpic = createReminderEpic({
  check: checkOutOfStockReminderAction,
  allow: allowOutOfStockReminderToBeVisibleAction,
  disallow: disallowOutOfStockReminderToBeVisibleAction,
  interval: 'outOfStockReminderInterval',
  selectIsAllowed: selectIsOutOfStockReminderAllowedToBeVisible,
  selectIsBlocked: selectShouldOutOfStockReminderBeBlocked,
  selectLastDate: selectLastDateWhenOutOfStockReminderWasShown,
});

const hiddenItemsReminderEpic = createReminderEpic({
  check: checkHiddenItemsReminderAction,
  allow: allowHiddenItemsReminderToBeVisibleAction,
  disallow: disallowHiddenItemsReminderToBeVisibleAction,
  interval: 'hiddenItemsReminderInterval',
  selectIsAllowed: selectIsHiddenItemsReminderAllowedToBeVisible,
  selectIsBlocked: selectShouldHiddenItemsReminderBeBlocked,
  selectLastDate: selectLastDateWhenHiddenItemsReminderWasShown,
});

export const menuManagementEpics: AppEpic = combineEpics(
  getMenuEpic,
  outOfStockReminderEpic,
  hiddenItemsReminderEpic,
  updateMenuItemAvailabilityEpic,
  getMenuItemCountsEpic,
  updateMenuItemCountsEpic,
  cleanupEpic,
);
