/*
 * Names the events through which the screens, the epics and the state of menu management work
 * together. A request for the menu or for a change of an item makes an epic call the platform and
 * answer with success or failure, and the success of a change makes the menu be fetched again. The
 * check actions only ask whether a reminder is due; the allow and disallow actions carry the
 * decision.
 */
import { createAction } from '@reduxjs/toolkit';
import type { MenuItemCounts } from '@/api/contract/records/menu';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { NormalizedMenu, UpdateMenuItemAvailabilityPayload } from './types';

export const getMenuAsyncAction = createAsyncAction<{ providerId: number }, NormalizedMenu>('@menuManagement/GET_MENU');

/**
 * Success carries just the provider id: it tells the menu epic whether the changed kitchen is
 * still the open one and its menu has to be fetched again.
 */
export const updateMenuItemAvailabilityAsyncAction = createAsyncAction<
  UpdateMenuItemAvailabilityPayload,
  { providerId: number }
>('@menuManagement/UPDATE_MENU_ITEM_AVAILABILITY');

/** Ends a change that isn't needed, because the item already has the chosen status. */
export const menuItemAlreadyInThisStatusAction = createAction<UpdateMenuItemAvailabilityPayload>(
  '@menuManagement/MENU_ITEM_ALREADY_IN_THIS_STATUS',
);

export const getMenuItemCounts = createAsyncAction<void, MenuItemCounts>('@menuManagement/GET_MENU_ITEM_COUNTS');

export const setMenuSearchTextAction = createAction<string>('@menuManagement/SET_SEARCH_TEXT');
export const setSelectedCategoryIdAction = createAction<number | undefined>('@menuManagement/SET_SELECTED_CATEGORY_ID');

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

/**
 * Ends a menu fetch that is under way, but not a change that is already being sent.
 */
export const cleanupMenuManagementAction = createAction('@menuManagement/CLEANUP');
