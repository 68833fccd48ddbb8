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

/** An answer may come for a change that was asked for before the last cleanup. */
const endChange = (state: MenuState) => {
  state.openChangeCount = Math.max(0, state.openChangeCount - 1);
};

/** Updating ends when the platform has answered every change, and the menu that shows them is there. */
const settle = (state: MenuState, outcome: NetworkRequestState) => {
  state.availabilityUpdatingState = state.openChangeCount > 0 || state.isRefetching ? 'waiting' : outcome;
};

const isRefusal = (error: unknown, message: string) => isRecord(error) && error.message === message;

const settleFetch = (state: MenuState, outcome: NetworkRequestState, error?: unknown) => {
  state.fetchingState = outcome;
  state.hasNoValidMenu = isRefusal(error, 'PROVIDER_HAS_NO_VALID_MENU');
  state.hasNoValidImage = isRefusal(error, 'PROVIDER_WITH_IMAGE_NOT_FOUND');
  state.isRefetching = false;
  settle(state, 'unset');
};

const { request: askForChange, success: changed, failure: notChanged } = updateMenuItemAvailabilityAsyncAction;

const menuReducer = createReducer(noMenu, (builder) =>
  builder
    .addCase(getMenuAsyncAction.request, (state, { payload }) => {
      state.providerId = payload.providerId;
      state.fetchingState = 'waiting';
      state.hasNoValidMenu = false;
      state.hasNoValidImage = false;
    })
    .addCase(getMenuAsyncAction.success, (state, { payload }) => {
      state.data = payload;
      state.isOutdated = false;
      settleFetch(state, 'success');
    })
    .addCase(getMenuAsyncAction.failure, (state, { payload }) => settleFetch(state, 'failure', payload))
    .addCase(askForChange, (state) => {
      state.openChangeCount += 1;
      state.availabilityUpdatingState = 'waiting';
    })
    .addCase(menuItemAlreadyInThisStatusAction, (state) => {
      endChange(state);
      settle(state, 'unset');
    })
    .addCase(changed, (state, { payload }) => {
      endChange(state);
      if (payload.providerId === state.providerId) {
        state.isOutdated = true;
        state.isRefetching = true;
      }
      settle(state, 'unset');
    })
    .addCase(notChanged, (state) => {
      endChange(state);
      // An answer that got lost says nothing of the platform.
      state.isOutdated = true;
      settle(state, 'failure');
    })
    .addCase(getMenuItemCounts.success, (state, { payload }) => {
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
      state.isAllowedToBeVisible = false;
    })
    .addCase(changed, (state) => {
      state.lastDateWhenOutOfStockReminderWasShown = TarvAdjustedDate.now();
    })
    // Leaving the menu changes nothing about it: once a day is enough.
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
      state.lastDateWhenReminderWasShown = TarvAdjustedDate.now();
    })
    .addCase(cleanupStoreAction, () => noHiddenItemsReminder),
);

export const menuManagementReducer = combineReducers({
  menu: menuReducer,
  outOfStockReminder: outOfStockReminderReducer,
  hiddenItemsReminder: hiddenItemsReminderReducer,
});
