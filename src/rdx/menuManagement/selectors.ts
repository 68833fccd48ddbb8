import type { RootState } from '@/rdx/allReducers';
import { selectActiveOrdersCount } from '@/rdx/order/selectors';

// For the first screen and the effects. Selectors that only the lazily loaded menu screens need are in the folder `selectors`.

export const selectMenu = ({ menuManagement }: RootState) => menuManagement.menu.data;

export const selectMenuProviderId = ({ menuManagement }: RootState) => menuManagement.menu.providerId;

export const selectIsMenuOutdated = ({ menuManagement }: RootState) => menuManagement.menu.isOutdated;

/** A dish or an option: their ids don't overlap, and the platform has one operation to change both. */
export const selectMenuItemById = (state: RootState, id: number | undefined) => {
  const { dish, option } = selectMenu(state).entities;
  return id ? (dish[id] ?? option[id]) : undefined;
};

export const selectIndefinitelyOutOfStockItemsCount = ({ menuManagement }: RootState) =>
  menuManagement.menu.indefinitelyOutOfStockItemCount;

export const selectHiddenItemsCount = ({ menuManagement }: RootState) => menuManagement.menu.hiddenItemsCount;

/** The reminders are hidden while there are orders. */
const shouldBeBlocked = (state: RootState, itemCount: number) => !itemCount || selectActiveOrdersCount(state) > 0;

export const selectShouldOutOfStockReminderBeBlocked = (state: RootState) =>
  shouldBeBlocked(state, selectIndefinitelyOutOfStockItemsCount(state));

export const selectLastDateWhenOutOfStockReminderWasShown = ({ menuManagement }: RootState) =>
  menuManagement.outOfStockReminder.lastDateWhenOutOfStockReminderWasShown;

export const selectIsOutOfStockReminderAllowedToBeVisible = ({ menuManagement }: RootState) =>
  menuManagement.outOfStockReminder.isAllowedToBeVisible;

export const selectIsOutOfStockReminderVisible = (state: RootState) =>
  selectIsOutOfStockReminderAllowedToBeVisible(state) && !selectShouldOutOfStockReminderBeBlocked(state);

export const selectShouldHiddenItemsReminderBeBlocked = (state: RootState) =>
  shouldBeBlocked(state, selectHiddenItemsCount(state));

export const selectLastDateWhenHiddenItemsReminderWasShown = ({ menuManagement }: RootState) =>
  menuManagement.hiddenItemsReminder.lastDateWhenReminderWasShown;

export const selectIsHiddenItemsReminderAllowedToBeVisible = ({ menuManagement }: RootState) =>
  menuManagement.hiddenItemsReminder.isAllowedToBeVisible;

export const selectIsHiddenItemsReminderVisible = (state: RootState) =>
  selectIsHiddenItemsReminderAllowedToBeVisible(state) && !selectShouldHiddenItemsReminderBeBlocked(state);
