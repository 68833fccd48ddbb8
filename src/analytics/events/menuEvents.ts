/*
 * Builds the analytics events about a provider's menu from the Redux state and the details that
 * the caller passes. A builder puts its event type first, then the provider's description, then
 * its own fields in snake_case. The item events share one helper for the item's fields, while the
 * search events add what they need to the provider's description directly.
 */
import type { MenuItemType } from '@/api/contract/enums/DeliveryMenuService';
import { DeliveryProviderRestaurantAppEventType as Type } from '@/api/contract/enums/EventService';
import type { RootState } from '@/rdx/allReducers';
import { pressed } from './availabilityEvents';
import { describeProvider, type EventBuilder } from './describe';

interface OfMenuItem {
  providerId: number;
  source:
    | 'MenuManagement'
    | 'MenuManagementCategory'
    | 'MenuManagementDish'
    | 'Search'
    | 'SearchDish'
    | 'NotAvailableItems'
    | 'NotAvailableItemsDish'
    | 'Unknown';
  stableId: string;
  itemId: number;
  itemName: string;
  itemType: MenuItemType;
}

type MenuItemAvailability = 'available' | 'notToday' | 'nevermore' | 'hidden';
type AvailabilityChange = OfMenuItem & { fromState: MenuItemAvailability; toState: MenuItemAvailability };

/**
 * Copies the item's fields one by one because their names change on the way. An availability
 * change passes through here too, but its `fromState` and `toState` stay behind in `item`, so the
 * caller has to add them.
 */
const describeItem = (state: RootState, { providerId, source, ...item }: OfMenuItem) => ({
  ...describeProvider(state, providerId),
  source,
  stable_id: item.stableId,
  item_id: item.itemId,
  item_name: item.itemName,
  item_type: item.itemType,
});

/**
 * The type is fixed once, when `menuEvents` is built, and the state and the item arrive with each
 * event, so both kinds of tap carry the same fields.
 */
const tapped =
  (type: typeof Type.MENU_ITEM_AVAILABILITY_OPENED | typeof Type.MENU_ITEM_TAPPED): EventBuilder<[OfMenuItem]> =>
  (state, item) => ({ type, ...describeItem(state, item) });

/**
 * A dish that goes from 'available' to 'notToday' gives `from_state` 'available' and `to_state`
 * 'notToday'.
 */
const menuItemAvailabilityUpdated: EventBuilder<[AvailabilityChange]> = (state, item) => ({
  type: Type.MENU_ITEM_AVAILABILITY_UPDATED,
  ...describeItem(state, item),
  from_state: item.fromState,
  to_state: item.toState,
});

const menuSearchOpened: EventBuilder<[{ providerId: number }]> = (state, { providerId }) => ({
  type: Type.MENU_SEARCH_OPENED,
  ...describeProvider(state, providerId),
});

const menuSearchResultsShown: EventBuilder<[{ providerId: number; query: string; resultCount: number }]> = (
  state,
  { providerId, query, resultCount },
) => ({
  type: Type.MENU_SEARCH_RESULTS_SHOWN,
  ...describeProvider(state, providerId),
  query,
  result_count: resultCount,
});

const menuSearchSubmitted: EventBuilder<[{ providerId: number; query: string }]> = (state, { providerId, query }) => ({
  type: Type.MENU_SEARCH_SUBMITTED,
  ...describeProvider(state, providerId),
  query,
});

export const menuEvents = {
  menuItemAvailabilityOpened: tapped(Type.MENU_ITEM_AVAILABILITY_OPENED),
  menuItemAvailabilityUpdated,
  menuItemTapped: tapped(Type.MENU_ITEM_TAPPED),
  menuSearchOpened,
  menuSearchResultsShown,
  menuSearchSubmitted,
  showSoldOutAndHiddenItemsTapped: pressed<
    'MenuManagement' | 'OutOfStockIndefinitelyReminder' | 'HiddenReminder' | 'Unknown'
  >(Type.SHOW_SOLD_OUT_AND_HIDDEN_ITEMS_TAPPED),
};
