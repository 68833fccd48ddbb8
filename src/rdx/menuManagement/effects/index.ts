/*
 * Joins the menu epics into one for the store. They work together through actions alone: a fetched
 * menu leads to counts, and counts lead to a reminder decision.
 */
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { getMenuItemCountsEpic, updateMenuItemCountsEpic } from './countEpics';
import { cleanupEpic, getMenuEpic, updateMenuItemAvailabilityEpic } from './menuEpics';
import { hiddenItemsReminderEpic, outOfStockReminderEpic } from './reminderEpics';

export const menuManagementEpics: AppEpic = combineEpics(
  getMenuEpic,
  outOfStockReminderEpic,
  hiddenItemsReminderEpic,
  updateMenuItemAvailabilityEpic,
  getMenuItemCountsEpic,
  updateMenuItemCountsEpic,
  cleanupEpic,
);
