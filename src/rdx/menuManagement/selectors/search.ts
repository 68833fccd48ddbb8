import { createSelector } from '@reduxjs/toolkit';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectMenu } from '../selectors';
import type { MenuDish, MenuOption, NormalizedMenu } from '../types';
import { pick, sortIds } from './menu';

export interface MenuSearchRow {
  key: string;
  dish: MenuDish;
  /** Set if the row shows an option of the dish. */
  option?: MenuOption;
}

/** A category with its search results. */
export interface MenuSearchSection {
  id: number;
  title?: LocalisedString | null;
  index: number;
  data: MenuSearchRow[];
}

interface Named {
  name: LocalisedString;
}

export const selectMenuSearchText = ({ menuManagement }: RootState) => menuManagement.menu.searchText;

/** Makes "İ" and "ı", which Azerbaijani has beside "I" and "i", an "i", too. In lower case, "İ" would keep a separate dot. */
const ignoreCase = (text: string) => text.toLowerCase().replace(/i\u0307|ı/g, 'i');

/** Ignores upper and lower case, but neither spaces nor accents. */
const createNameFilter = (text: string) => {
  const wanted = ignoreCase(text);
  return ({ name }: Named) => ignoreCase(name.value).includes(wanted);
};

/** The dishes with each option, by ascending id. */
const selectDishesByOption = createSelector([selectMenu], ({ entities, result }) => {
  const dishesByOption = new Map<number, number[]>();
  for (const { id, option_groups } of pick(entities.dish, result.dishes)) {
    for (const optionId of pick(entities.optionGroup, option_groups).flatMap(({ options }) => options)) {
      const dishes = dishesByOption.get(optionId);
      if (!dishes) dishesByOption.set(optionId, [id]);
      // The option may belong to two groups of the same dish.
      else if (dishes.at(-1) !== id) dishes.push(id);
    }
  }
  return dishesByOption;
});

/** A map of sets, which are created when they are first used. */
class Groups extends Map<number, Set<number>> {
  add(key: number, value: number) {
    this.open(key).add(value);
  }

  open(key: number) {
    const group = this.get(key) ?? new Set();
    this.set(key, group);
    return group;
  }
}

const search = ({ entities, result }: NormalizedMenu, dishesByOption: Map<number, number[]>, text: string) => {
  const matches = createNameFilter(text);
  const sections = new Groups();
  const foundOptions = new Groups();
  const foundDishes = new Set<number>();
  const categoryOf = (dishId: number) => entities.dish[dishId]?.parentId ?? 0;
  for (const { id, dishes } of pick(entities.category, sortIds(result.categories)).filter(matches)) {
    const section = sections.open(id);
    for (const dishId of dishes) {
      section.add(dishId);
      foundDishes.add(dishId);
    }
  }
  for (const { id } of pick(entities.dish, result.dishes).filter(matches)) {
    sections.add(categoryOf(id), id);
    foundDishes.add(id);
  }
  for (const { id } of pick(entities.option, result.options).filter(matches)) {
    for (const dishId of dishesByOption.get(id) ?? []) {
      sections.add(categoryOf(dishId), dishId);
      foundOptions.add(dishId, id);
    }
  }
  return { sections, foundDishes, foundOptions };
};

/** Finds dishes by the names of their category, of themselves and of their options. Sorted by ascending category id. */
export const selectDishSectionsForCurrentSearch = createSelector(
  [selectMenu, selectDishesByOption, selectMenuSearchText],
  (menu, dishesByOption, text): MenuSearchSection[] => {
    if (!text) return [];
    const { category, dish: dishes, option: options } = menu.entities;
    const { sections, foundDishes, foundOptions } = search(menu, dishesByOption, text);
    const toRows = (dish: MenuDish): MenuSearchRow[] => {
      const found = pick(options, [...(foundOptions.get(dish.id) ?? [])]);
      const rows = found.map((option): MenuSearchRow => ({ key: `${dish.id}-${option.id}`, dish, option }));
      return foundDishes.has(dish.id) ? [{ key: String(dish.id), dish }, ...rows] : rows;
    };
    return sortIds([...sections.keys()]).map((id, index) => ({
      id,
      title: category[id]?.name,
      index,
      data: pick(dishes, [...sections.open(id)]).flatMap(toRows),
    }));
  },
);
