/*
 * Lists the states and kinds of menu items; `updateMenuItemAvailability` accepts any of the three
 * states.
 */
import { inCapitals, type ValueOf } from './named';

export const MenuItemAvailabilityStatus = inCapitals('in_stock', 'out_of_stock', 'hidden');
export type MenuItemAvailabilityStatus = ValueOf<typeof MenuItemAvailabilityStatus>;

export const MenuItemType = inCapitals('dish', 'option');
export type MenuItemType = ValueOf<typeof MenuItemType>;
