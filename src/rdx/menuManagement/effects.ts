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
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { runInChunks } from '@/foundation/runInChunks';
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
 * Fetches the menu when it is opened, and after each change. Requests for other kitchens than the one that was opened last are
 * ignored: staff must not see the dishes of another kitchen under its name.
 */
const getMenuEpic: AppEpic = (action$, state$, { apiClient }) => {
  const fetchMenu = (provider_id: number) => {
    // If requests hang, staff open the menu again and again. Aborting the old requests leaves enough connections for the polls.
    const controller = new AbortController();
    const { getMenu } = apiClient.deliveryProviderClient.deliveryMenu;
    return toOutcomeAction(
      getMenuAsyncAction,
      async () => runInChunks(normalizeData(await getMenu({ provider_id }, { signal: controller.signal }))),
      'Failed to get menu.',
    ).pipe(finalize(() => controller.abort()));
  };
  const menuClosed$ = action$.pipe(actionFilter(cleanupMenuManagementAction));
  // A failed change may still have taken effect on the platform, and a menu that was requested earlier may not contain it.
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
        takeUntil(menuClosed$),
      ),
    ),
  );
};

/** True if the item already has the chosen status, according to an up-to-date menu of its own kitchen. */
const hasChosenStatus = (
  { providerId, itemId, newAvailability }: UpdateMenuItemAvailabilityPayload,
  state: RootState,
) => {
  const item = providerId === selectMenuProviderId(state) && selectMenuItemById(state, itemId);
  return !selectIsMenuOutdated(state) && !!item && toUIAvailabilityStatus(item.availability) === newAvailability;
};

const showFailure = ({ translations }: AppServices) => {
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
  // A change from before a logout must not be sent for the next account.
  if (!selectProviderIdsWhenLoggedIn(state)?.includes(providerId)) return of(failure(new Error('Signed out')));
  if (hasChosenStatus(payload, state)) return of(menuItemAlreadyInThisStatusAction(payload));
  const body = { ...getProviderUpdateMenuItemAvailabilityRequest(itemId, newAvailability), provider_id: providerId };
  return toOutcomeAction(
    { success: () => success({ providerId }), failure },
    () => services.apiClient.deliveryProviderClient.deliveryMenu.updateMenuItemAvailability(body),
    'Failed to update menu item availability.',
  ).pipe(concatMap((outcome) => (failure.match(outcome) ? [outcome, ...showFailure(services)] : [outcome])));
};

/** Changes are sent one after another, so that the latest one reaches the platform last. */
const updateMenuItemAvailabilityEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    startWith(null),
    // A logout drops the queued changes.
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

/** If a menu arrives in the meantime, it contains newer counts, and the response is ignored. */
const getMenuItemCountsEpic: AppEpic = (action$, state$, { apiClient }) => {
  const outdated$ = action$.pipe(actionFilter<Action>([getMenuAsyncAction.success, cleanupStoreAction]));
  return action$.pipe(
    actionFilter(getMenuItemCounts.request),
    switchMap(() =>
      selectIsDarkKitchenMode(state$.value)
        ? of(getMenuItemCounts.failure(new Error('Menu item count fetch skipped for group account')))
        : toOutcomeAction(
            getMenuItemCounts,
            () => apiClient.deliveryProviderClient.deliveryProviderApp.getProviderMenuItemCountsByStatus(),
            'Failed to get menu item counts.',
          ).pipe(takeUntil(outdated$)),
    ),
  );
};

/** Each dish and option counts once, even if it is listed in several places. */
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
  /** The last time when the reminder was shown or an item was changed. */
  selectLastDate(state: RootState): number;
}

const decide = (reminder: Reminder, state: RootState, config: Config): Action | undefined => {
  // There are no reminders for group accounts, where each kitchen has its own menu.
  if (selectIsDarkKitchenMode(state)) return reminder.disallow();
  const isAllowed = reminder.selectIsAllowed(state);
  if (reminder.selectIsBlocked(state)) return isAllowed ? reminder.disallow() : undefined;
  const isRecent = TarvAdjustedDate.now() - reminder.selectLastDate(state) < config[reminder.interval];
  return isAllowed || isRecent ? undefined : reminder.allow();
};

/** Shows the reminder once a day at most. Instead of a timer, new counts and the check actions of the screens trigger it. */
const createReminderEpic =
  (reminder: Reminder): AppEpic =>
  (action$, state$, { config }) =>
    action$.pipe(
      // These counts also follow each new menu.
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
