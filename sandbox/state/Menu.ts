/*
 * Describes a menu as a tree of categories, dishes, option groups and options, in which each entry
 * has an id and a localised name.
 */
import type { LocalisedText } from '../../src/api/contract/records/shared';

interface MenuEntry {
  id: number;
  name: LocalisedText;
}

export interface MenuOption extends MenuEntry {
  price: number;
}

export interface OptionGroup extends MenuEntry {
  options: MenuOption[];
}

export interface Dish extends MenuEntry {
  price: number;
  hasAlcohol: boolean;
  optionGroups: OptionGroup[];
}

export interface Category extends MenuEntry {
  dishes: Dish[];
}
