/*
 * Decides when staff are reminded of sold-out and of hidden items. A check action or new counts
 * make each epic look at the current state, and it answers with allow, disallow or nothing. Both
 * reminders follow the same rules and differ only in the actions, selectors and interval they are
 * given.
 */
import type { Action, PayloadActionCreator } from '@reduxjs/toolkit';
import { EMPTY, mergeMap, of } from 'rxjs';
import type { Config } from '@/config';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import {
  allowHiddenItemsReminderToBeVisibleAction,
  allowOutOfStockReminderToBeVisibleAction,
  checkHiddenItemsReminderAction,
  checkOutOfStockReminderAction,
  disallowHiddenItemsReminderToBeVisibleAction,
  disallowOutOfStockReminderToBeVisibleAction,
  getMenuItemCounts,
} from '../actions';
import {
  selectIsHiddenItemsReminderAllowedToBeVisible,
  selectIsOutOfStockReminderAllowedToBeVisible,
  selectLastDateWhenHiddenItemsReminderWasShown,
  selectLastDateWhenOutOfStockReminderWasShown,
  selectShouldHiddenItemsReminderBeBlocked,
  selectShouldOutOfStockReminderBeBlocked,
} from '../selectors';

interface Reminder {
  check: PayloadActionCreator;
  allow: PayloadActionCreator;
  disallow: PayloadActionCreator;
  interval: 'outOfStockReminderInterval' | 'hiddenItemsReminderInterval';
  /**
   * True from allow until disallow, so an allowed reminder isn't allowed a second time.
   */
  selectIsAllowed(state: RootState): boolean;
  /**
   * Takes precedence over the interval: a blocked reminder isn't allowed, however long ago the
   * last one was.
   */
  selectIsBlocked(state: RootState): boolean;
  /** The last change of an item counts, too. */
  selectLastDate(state: RootState): number;
}

/**
 * Undefined means that nothing has to change, which spares the store an action at each check.
 */
const decide = (reminder: Reminder, state: RootState, config: Config): Action | undefined => {
  // What the account's other kitchens sell is nobody's business here.
  if (selectIsDarkKitchenMode(state)) return reminder.disallow();
  const isAllowed = reminder.selectIsAllowed(state);
  if (reminder.selectIsBlocked(state)) return isAllowed ? reminder.disallow() : undefined;
  // The interval's end no longer counts as recent: with an interval of 1000 and a last date of
  // 5000, 5999 is recent and 6000 is not. This holds back a new reminder only; one that is already
  // allowed stays.
  const isRecent = TarvAdjustedDate.now() - reminder.selectLastDate(state) < config[reminder.interval];
  return isAllowed || isRecent ? undefined : reminder.allow();
};

/** Once a day at most, and not before something else asks: no timer runs for it. */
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

export const outOfStockReminderEpic = createReminderEpic({
  check: checkOutOfStockReminderAction,
  allow: allowOutOfStockReminderToBeVisibleAction,
  disallow: disallowOutOfStockReminderToBeVisibleAction,
  interval: 'outOfStockReminderInterval',
  selectIsAllowed: selectIsOutOfStockReminderAllowedToBeVisible,
  selectIsBlocked: selectShouldOutOfStockReminderBeBlocked,
  selectLastDate: selectLastDateWhenOutOfStockReminderWasShown,
});

/**
 * Has a date and an interval of its own, so it can be visible while the other is held back.
 */
export const hiddenItemsReminderEpic = createReminderEpic({
  check: checkHiddenItemsReminderAction,
  allow: allowHiddenItemsReminderToBeVisibleAction,
  disallow: disallowHiddenItemsReminderToBeVisibleAction,
  interval: 'hiddenItemsReminderInterval',
  selectIsAllowed: selectIsHiddenItemsReminderAllowedToBeVisible,
  selectIsBlocked: selectShouldHiddenItemsReminderBeBlocked,
  selectLastDate: selectLastDateWhenHiddenItemsReminderWasShown,
});
