import { MenuItemAvailabilityStatus, MenuItemType } from '../enums/DeliveryMenuService';
import { enumOf, type Infer, int, list, oneOf, orElse, record, seconds, text, vital } from '../schema';
import { localisedText } from './shared';

const availability = record({
  status: enumOf(MenuItemAvailabilityStatus),
  /** With an entry the item comes back by itself; without one it stays sold out. */
  scheduled_status_changes: list(record({ to_status: oneOf(MenuItemAvailabilityStatus.IN_STOCK), timestamp: seconds })),
});
export type ApiMenuItemAvailability = Infer<typeof availability>;

const itemFields = { id: int, stable_id: text, name: localisedText, availability };

const option = record({ ...itemFields, type: orElse(oneOf(MenuItemType.OPTION), MenuItemType.OPTION) });
export type ApiMenuOption = Infer<typeof option>;

const optionGroup = record({ id: int, name: localisedText, options: list(option) });
export type ApiMenuOptionGroup = Infer<typeof optionGroup>;

const dish = record({
  ...itemFields,
  type: orElse(oneOf(MenuItemType.DISH), MenuItemType.DISH),
  option_groups: list(optionGroup),
});
export type ApiMenuDish = Infer<typeof dish>;

const category = record({ id: int, stable_id: text, name: localisedText, dishes: list(dish) });
export type ApiMenuCategory = Infer<typeof category>;

/** The same dish, option group or option may stand in several places, with the same content. */
export const apiMenu = record({ categories: vital(list(category)) });
export type ApiMenu = Infer<typeof apiMenu>;

export const menuItemCounts = record({
  temporarily_out_of_stock: int,
  indefinitely_out_of_stock: int,
  hidden: int,
  in_stock: int,
});
export type MenuItemCounts = Infer<typeof menuItemCounts>;
