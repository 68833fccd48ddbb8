import { createAction } from '@reduxjs/toolkit';
import type { MenuItemCounts } from '@/api/contract/records/menu';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';

export const getMenuItemCounts = createAsyncAction<void, MenuItemCounts>('@menuManagement/GET_MENU_ITEM_COUNTS');

export const checkOutOfStockReminderAction = createAction('@menuManagement/CHECK_OUT_OF_STOCK_REMINDER');
export const allowOutOfStockReminderToBeVisibleAction = createAction(
  '@menuManagement/ALLOW_OUT_OF_STOCK_REMINDER_TO_BE_VISIBLE',
);
export const disallowOutOfStockReminderToBeVisibleAction = createAction(
  '@menuManagement/DISALLOW_OUT_OF_STOCK_REMINDER_TO_BE_VISIBLE',
);

export const checkHiddenItemsReminderAction = createAction('@menuManagement/CHECK_HIDDEN_ITEMS_REMINDER');
export const allowHiddenItemsReminderToBeVisibleAction = createAction(
  '@menuManagement/ALLOW_HIDDEN_ITEMS_REMINDER_TO_BE_VISIBLE',
);
export const disallowHiddenItemsReminderToBeVisibleAction = createAction(
  '@menuManagement/DISALLOW_HIDDEN_ITEMS_REMINDER_TO_BE_VISIBLE',
);

export const cleanupMenuManagementAction = createAction('@menuManagement/CLEANUP');
