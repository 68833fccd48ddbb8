/*
 * Keeps the loaded menu, the progress of availability changes and the state of two reminders. A
 * change is counted when it is requested and counted off when it succeeds, fails or proves
 * unnecessary. After a success for the open provider, the update stays "waiting" until the next
 * menu fetch ends, so that the screen doesn't report completion over old data. A successful change
 * also reaches both reminders, which record its time.
 */
import { combineReducers, createReducer } from '@reduxjs/toolkit';
import { isRecord } from '@/foundation/collections/guards';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  allowHiddenItemsReminderToBeVisibleAction,
  allowOutOfStockReminderToBeVisibleAction,
  cleanupMenuManagementAction,
  disallowHiddenItemsReminderToBeVisibleAction,
  disallowOutOfStockReminderToBeVisibleAction,
  getMenuAsyncAction,
  getMenuItemCounts,
  menuItemAlreadyInThisStatusAction,
  setMenuSearchTextAction,
  setSelectedCategoryIdAction,
  updateMenuItemAvailabilityAsyncAction,
} from './actions';
import type { HiddenItemsReminderState, MenuState, OutOfStockReminderState } from './types';

const noMenu: MenuState = {
  data: {
    entities: { category: {}, dish: {}, optionGroup: {}, option: {} },
    result: { categories: [], dishes: [], optionGroups: [], options: [] },
  },
  searchText: '',
  fetchingState: 'unset',
  hasNoValidMenu: false,
  hasNoValidImage: false,
  availabilityUpdatingState: 'unset',
  openChangeCount: 0,
  isRefetching: false,
  isOutdated: false,
  outOfStockItemCount: 0,
  hiddenItemsCount: 0,
  indefinitelyOutOfStockItemCount: 0,
};

/** Not below 0: the response may belong to a change from before the last cleanup. */
const endChange = (state: MenuState) => {
  // With 0 open changes, a late response leaves 0. A count of -1 would be raised to 0 by the next
  // request, and that pending change would then look finished.
  state.openChangeCount = Math.max(0, state.openChangeCount - 1);
};

/** The update ends when no change is pending any more and the menu that contains them has been loaded. */
const finishUpdate = (state: MenuState, outcome: NetworkRequestState) => {
  // The outcome is dropped while something is still open: if one of two changes fails, the count
  // goes from 2 to 1 and the state stays "waiting".
  state.availabilityUpdatingState = state.openChangeCount > 0 || state.isRefetching ? 'waiting' : outcome;
};

/**
 * The payload of a failure has no known type, so its shape is checked before the message is read.
 */
const hasMessage = (error: unknown, message: string) => isRecord(error) && error.message === message;

const finishFetch = (state: MenuState, outcome: NetworkRequestState, error?: unknown) => {
  state.fetchingState = outcome;
  state.hasNoValidMenu = hasMessage(error, 'PROVIDER_HAS_NO_VALID_MENU');
  state.hasNoValidImage = hasMessage(error, 'PROVIDER_WITH_IMAGE_NOT_FOUND');
  state.isRefetching = false;
  // Must come after `isRefetching` is cleared, or the update would stay "waiting". A failed fetch
  // also passes "unset", because it says nothing about the change itself and is already recorded
  // in `fetchingState`.
  finishUpdate(state, 'unset');
};

const { request: changeRequested, success: changed, failure: changeFailed } = updateMenuItemAvailabilityAsyncAction;

const menuReducer = createReducer(noMenu, (builder) =>
  builder
    .addCase(getMenuAsyncAction.request, (state, { payload }) => {
      // Set at the request, so that a change that succeeds during the fetch is compared with the
      // new provider. The old `data` stays until the fetch succeeds.
      state.providerId = payload.providerId;
      state.fetchingState = 'waiting';
      state.hasNoValidMenu = false;
      state.hasNoValidImage = false;
    })
    .addCase(getMenuAsyncAction.success, (state, { payload }) => {
      state.data = payload;
      state.isOutdated = false;
      finishFetch(state, 'success');
    })
    .addCase(getMenuAsyncAction.failure, (state, { payload }) => finishFetch(state, 'failure', payload))
    .addCase(changeRequested, (state) => {
      state.openChangeCount += 1;
      state.availabilityUpdatingState = 'waiting';
    })
    .addCase(menuItemAlreadyInThisStatusAction, (state) => {
      // Nothing was changed, so the stored menu remains valid and no fetch has to be awaited.
      endChange(state);
      finishUpdate(state, 'unset');
    })
    .addCase(changed, (state, { payload }) => {
      endChange(state);
      // A change for another provider doesn't affect the stored menu. For this one, the flag is
      // set before `finishUpdate`: the count goes from 1 to 0, yet the state stays "waiting" until
      // a fetch succeeds or fails.
      if (payload.providerId === state.providerId) {
        state.isOutdated = true;
        state.isRefetching = true;
      }
      finishUpdate(state, 'unset');
    })
    .addCase(changeFailed, (state) => {
      endChange(state);
      // The change may have taken effect although its response got lost.
      state.isOutdated = true;
      // "failure" remains until the next change is requested or a fetch ends, unless other work
      // keeps the state at "waiting".
      finishUpdate(state, 'failure');
    })
    .addCase(getMenuItemCounts.success, (state, { payload }) => {
      // The total includes the indefinite ones: 3 temporary and 2 indefinite items give 5 here and
      // 2 in the next field.
      state.outOfStockItemCount = payload.temporarily_out_of_stock + payload.indefinitely_out_of_stock;
      state.indefinitelyOutOfStockItemCount = payload.indefinitely_out_of_stock;
      state.hiddenItemsCount = payload.hidden;
    })
    .addCase(setMenuSearchTextAction, (state, { payload }) => {
      state.searchText = payload;
    })
    .addCase(setSelectedCategoryIdAction, (state, { payload }) => {
      state.selectedCategoryId = payload;
    })
    .addCase(cleanupMenuManagementAction, () => noMenu),
);

const noOutOfStockReminder: OutOfStockReminderState = {
  isAllowedToBeVisible: false,
  lastDateWhenOutOfStockReminderWasShown: 0,
};

const outOfStockReminderReducer = createReducer(noOutOfStockReminder, (builder) =>
  builder
    .addCase(allowOutOfStockReminderToBeVisibleAction, (state) => {
      state.isAllowedToBeVisible = true;
      state.lastDateWhenOutOfStockReminderWasShown = TarvAdjustedDate.now();
    })
    .addCase(disallowOutOfStockReminderToBeVisibleAction, (state) => {
      // The time stays, so hiding the reminder doesn't make it due again.
      state.isAllowedToBeVisible = false;
    })
    .addCase(changed, (state) => {
      // A successful change counts like a showing: the time moves on, but the visibility stays as
      // it is.
      state.lastDateWhenOutOfStockReminderWasShown = TarvAdjustedDate.now();
    })
    // Not reset when the menu is closed, because the reminder is shown once a day at most.
    .addCase(cleanupStoreAction, () => noOutOfStockReminder),
);

const noHiddenItemsReminder: HiddenItemsReminderState = {
  isAllowedToBeVisible: false,
  lastDateWhenReminderWasShown: 0,
};

const hiddenItemsReminderReducer = createReducer(noHiddenItemsReminder, (builder) =>
  builder
    .addCase(allowHiddenItemsReminderToBeVisibleAction, (state) => {
      state.isAllowedToBeVisible = true;
      state.lastDateWhenReminderWasShown = TarvAdjustedDate.now();
    })
    .addCase(disallowHiddenItemsReminderToBeVisibleAction, (state) => {
      state.isAllowedToBeVisible = false;
    })
    .addCase(changed, (state) => {
      // Follows any successful change, not just one that hides or shows an item.
      state.lastDateWhenReminderWasShown = TarvAdjustedDate.now();
    })
    .addCase(cleanupStoreAction, () => noHiddenItemsReminder),
);

export const menuManagementReducer = combineReducers({
  menu: menuReducer,
  outOfStockReminder: outOfStockReminderReducer,
  hiddenItemsReminder: hiddenItemsReminderReducer,
});
