import { combineReducers, createReducer } from '@reduxjs/toolkit';
import {
  allowHiddenItemsReminderToBeVisibleAction,
  allowOutOfStockReminderToBeVisibleAction,
  cleanupMenuManagementAction,
  disallowHiddenItemsReminderToBeVisibleAction,
  disallowOutOfStockReminderToBeVisibleAction,
  getMenuItemCounts,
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
  outOfStockItemCount: 0,
  hiddenItemsCount: 0,
  indefinitelyOutOfStockItemCount: 0,
};

const menuReducer = createReducer(noMenu, (builder) =>
  builder
    .addCase(getMenuItemCounts.success, (state, { payload }) => {
      state.outOfStockItemCount = payload.temporarily_out_of_stock + payload.indefinitely_out_of_stock;
      state.indefinitelyOutOfStockItemCount = payload.indefinitely_out_of_stock;
      state.hiddenItemsCount = payload.hidden;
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
    .addCase(cleanupMenuManagementAction, () => noOutOfStockReminder),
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
    .addCase(cleanupMenuManagementAction, () => noHiddenItemsReminder),
);

export const menuManagementReducer = combineReducers({
  menu: menuReducer,
  outOfStockReminder: outOfStockReminderReducer,
  hiddenItemsReminder: hiddenItemsReminderReducer,
});
