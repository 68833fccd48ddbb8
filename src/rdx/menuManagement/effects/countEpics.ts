/*
 * Supplies the number of items in each status from two sources that end in the same success
 * action. A request asks the platform, except for a group account, where it fails at once without
 * a call. Each menu that arrives is counted here instead, with no further request.
 */
import type { Action } from '@reduxjs/toolkit';
import { map, of, switchMap, takeUntil } from 'rxjs';
import type { MenuItemCounts } from '@/api/contract/records/menu';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { getMenuAsyncAction, getMenuItemCounts } from '../actions';
import type { NormalizedMenu } from '../types';
import { toUIAvailabilityStatus } from '../types/availability';

/** Newest wins. What a menu tells in the meantime is newer than the answer. */
export const getMenuItemCountsEpic: AppEpic = (action$, state$, { apiClient }) => {
  // The cleanup is included so that the counts of one account can't arrive after the store was
  // emptied for the next.
  const overtaken$ = action$.pipe(actionFilter<Action>([getMenuAsyncAction.success, cleanupStoreAction]));
  return action$.pipe(
    actionFilter(getMenuItemCounts.request),
    switchMap(() =>
      selectIsDarkKitchenMode(state$.value)
        ? of(getMenuItemCounts.failure(new Error('Menu item count fetch skipped for group account')))
        : settleRequest(
            getMenuItemCounts,
            () => apiClient.deliveryProviderClient.deliveryProviderApp.getProviderMenuItemCountsByStatus(),
            'Failed to get menu item counts.',
          ).pipe(takeUntil(overtaken$)),
    ),
  );
};

/** Each dish and option counts once, however often it stands in the menu. */
const countItems = ({ entities }: NormalizedMenu): MenuItemCounts => {
  // Needs a key for each status that toUIAvailabilityStatus can return; adding to a missing one
  // would give NaN.
  const count = { available: 0, notToday: 0, nevermore: 0, hidden: 0 };
  for (const table of [entities.dish, entities.option]) {
    for (const { availability } of Object.values(table)) count[toUIAvailabilityStatus(availability)] += 1;
  }
  // Two dishes on notToday and a hidden option, for example, give temporarily_out_of_stock 2 and
  // hidden 1.
  return {
    temporarily_out_of_stock: count.notToday,
    indefinitely_out_of_stock: count.nevermore,
    hidden: count.hidden,
    in_stock: count.available,
  };
};

export const updateMenuItemCountsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(getMenuAsyncAction.success),
    map(({ payload }) => getMenuItemCounts.success(countItems(payload))),
  );
