import type { RootState } from '@/rdx/allReducers';
import { selectActiveOrdersCount } from '@/rdx/order/selectors';

export const selectIndefinitelyOutOfStockItemsCount = ({ menuManagement }: RootState) =>
  menuManagement.menu.indefinitelyOutOfStockItemCount;

export const selectHiddenItemsCount = ({ menuManagement }: RootState) => menuManagement.menu.hiddenItemsCount;

/** Nobody is reminded of the menu while food is on the stove. */
const hasRoomForReminder = (state: RootState, itemCount: number) =>
  itemCount > 0 && selectActiveOrdersCount(state) === 0;

export const selectIsOutOfStockReminderVisible = (state: RootState) =>
  state.menuManagement.outOfStockReminder.isAllowedToBeVisible &&
  hasRoomForReminder(state, selectIndefinitelyOutOfStockItemsCount(state));

export const selectIsHiddenItemsReminderVisible = (state: RootState) =>
  state.menuManagement.hiddenItemsReminder.isAllowedToBeVisible &&
  hasRoomForReminder(state, selectHiddenItemsCount(state));
