import { MenuItemAvailabilityStatus, MenuItemType } from '../enums/DeliveryMenuService';
import {
  enumOf,
  type Infer,
  int,
  list,
  oneOf,
  record,
  repairedLater,
  required,
  seconds,
  text,
  undefinedIfMissing,
  withFallback,
} from '../schema';
import { localisedText } from './shared';

const availability = record({
  // A status that the app doesn't know is shown as sold out, so that staff check the item.
  status: withFallback(enumOf(MenuItemAvailabilityStatus), MenuItemAvailabilityStatus.OUT_OF_STOCK),
  /** With an entry, the item is back in stock at that time; without one, it stays sold out. */
  scheduled_status_changes: list(
    record({
      to_status: undefinedIfMissing(oneOf(MenuItemAvailabilityStatus.IN_STOCK)),
      timestamp: undefinedIfMissing(seconds),
    }),
  ),
});
export type ApiMenuItemAvailability = Infer<typeof availability>;

const itemFields = { id: int, stable_id: text, name: localisedText, availability };

const option = record({ ...itemFields, type: withFallback(oneOf(MenuItemType.OPTION), MenuItemType.OPTION) });
export type ApiMenuOption = Infer<typeof option>;

const optionGroup = record({ id: int, name: localisedText, options: list(option) });
export type ApiMenuOptionGroup = Infer<typeof optionGroup>;

export const apiMenuDish = record({
  ...itemFields,
  type: withFallback(oneOf(MenuItemType.DISH), MenuItemType.DISH),
  option_groups: list(optionGroup),
});
export type ApiMenuDish = Infer<typeof apiMenuDish>;

export const apiMenuCategory = record({
  id: int,
  stable_id: text,
  name: localisedText,
  dishes: list(repairedLater(apiMenuDish)),
});
export type ApiMenuCategory = Infer<typeof apiMenuCategory>;

/** The same dish, option group or option may occur several times, with the same content. */
export const apiMenu = record({ categories: required(list(repairedLater(apiMenuCategory))) });
export type ApiMenu = Infer<typeof apiMenu>;

export const menuItemCounts = record({
  temporarily_out_of_stock: int,
  indefinitely_out_of_stock: int,
  hidden: int,
  in_stock: int,
});
export type MenuItemCounts = Infer<typeof menuItemCounts>;
