/*
 * Loads the menu, gives up to five randomly chosen dishes or options a new availability, and
 * cleans up the menu state. The requests are only dispatched here; their progress shows in the
 * store, so the errand watches the fetching and updating states there before it reads the result
 * or cleans up.
 */
import {
  cleanupMenuManagementAction,
  getMenuAsyncAction,
  updateMenuItemAvailabilityAsyncAction,
} from '@/rdx/menuManagement/actions';
import { selectMenu, selectMenuItemById } from '@/rdx/menuManagement/selectors';
import { toUIAvailabilityStatus } from '@/rdx/menuManagement/types/availability';
import type { Errand } from '../Errands';

const choices = ['available', 'notToday', 'nevermore', 'hidden'] as const;

/** Some dishes are sold out, others are there again. */
export const changeMenu: Errand = async ({ app, dice, providerId, tap, pass, until }) => {
  tap(getMenuAsyncAction.request({ providerId }));
  await until(({ menuManagement }) => menuManagement.menu.fetchingState !== 'waiting');
  const { dishes, options } = selectMenu(app.getState()).result;
  const itemIds = [...dishes, ...options];
  // An empty menu makes the count 0, so the loop is skipped and no item is drawn from an empty
  // list.
  for (let count = itemIds.length && dice.between(1, 5); count > 0; count -= 1) {
    await pass(dice.between(1, 15));
    // Looked up anew each time, because the same item can be drawn twice and fromState must
    // reflect the earlier change.
    const item = selectMenuItemById(app.getState(), itemIds[dice.between(0, itemIds.length - 1)]);
    if (!item) continue;
    const [fromState, toState] = [toUIAvailabilityStatus(item.availability), dice.pick(choices)];
    app.events.menuItemAvailabilityUpdated({
      providerId,
      source: 'MenuManagement',
      stableId: item.stable_id,
      itemId: item.id,
      itemName: item.name.value,
      itemType: item.type,
      fromState,
      toState,
    });
    tap(updateMenuItemAvailabilityAsyncAction.request({ providerId, itemId: item.id, newAvailability: toState }));
  }
  await until(({ menuManagement }) => menuManagement.menu.availabilityUpdatingState !== 'waiting');
  app.dispatch(cleanupMenuManagementAction());
};
