import { createSelector } from '@reduxjs/toolkit';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectMenu } from '../selectors';
import type { NormalizedMenu } from '../types';
import { getOptions, pick, selectCalculatorForNotAvailableOptionNamesByDish, sortIds } from './menu';

export interface MenuSearchRow {
  key: string;
  dishId: number;
  notAvailableOptions: LocalisedString[];
  /** Set when the row stands for one option of the dish. */
  option?: Named;
}

/** A category with what was found of it. */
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

/** The text is taken as it was typed, blanks and accents included; only capitals don't count. */
const createNameFilter = (text: string) => {
  const wanted = text.toLowerCase();
  return ({ name }: Named) => name.value.toLowerCase().includes(wanted);
};

/** Tables of lists that are made when something is put into them. Nothing stands in a list twice. */
class Groups {
  readonly lists = new Map<number, Set<number>>();

  get(key: number) {
    const list = this.lists.get(key) ?? new Set();
    this.lists.set(key, list);
    return list;
  }
}

/** Which dishes offer an option. */
const selectDishesByOption = createSelector([selectMenu], ({ entities, result }) => {
  const dishes = new Groups();
  for (const dish of pick(entities.dish, result.dishes)) {
    for (const { id } of getOptions(entities, dish)) dishes.get(id).add(dish.id);
  }
  return dishes.lists;
});

const search = ({ entities, result }: NormalizedMenu, dishesByOption: Groups['lists'], text: string) => {
  const matches = createNameFilter(text);
  const sections = new Groups();
  const foundOptions = new Groups();
  const foundDishes = new Set<number>();
  const categoryOf = (dishId: number) => entities.dish[dishId]?.parentId ?? 0;
  for (const { id, dishes } of pick(entities.category, sortIds(result.categories)).filter(matches)) {
    const section = sections.get(id);
    for (const dishId of dishes) {
      section.add(dishId);
      foundDishes.add(dishId);
    }
  }
  for (const { id } of pick(entities.dish, result.dishes).filter(matches)) {
    sections.get(categoryOf(id)).add(id);
    foundDishes.add(id);
  }
  for (const { id } of pick(entities.option, result.options).filter(matches)) {
    for (const dishId of dishesByOption.get(id) ?? []) {
      sections.get(categoryOf(dishId)).add(dishId);
      foundOptions.get(dishId).add(id);
    }
  }
  return { sections: sections.lists, foundDishes, foundOptions: foundOptions.lists };
};

/** Dishes found by the name of their category, by their own or by that of an option; by ascending category id. */
export const selectDishSectionsForCurrentSearch = createSelector(
  [selectMenu, selectDishesByOption, selectMenuSearchText, selectCalculatorForNotAvailableOptionNamesByDish],
  (menu, dishesByOption, text, getNotAvailableOptions): MenuSearchSection[] => {
    if (!text) return [];
    const { category, dish, option } = menu.entities;
    const { sections, foundDishes, foundOptions } = search(menu, dishesByOption, text);
    const toRows = (dishId: number): MenuSearchRow[] => {
      const found = dish[dishId];
      if (!found) return [];
      const row = { dishId, notAvailableOptions: getNotAvailableOptions(found) };
      const options = pick(option, [...(foundOptions.get(dishId) ?? [])]);
      return [
        ...(foundDishes.has(dishId) ? [{ ...row, key: String(dishId) }] : []),
        ...options.map(({ id, name }) => ({ ...row, key: `${dishId}-${id}`, option: { name } })),
      ];
    };
    return sortIds([...sections.keys()]).map((id, index) => ({
      id,
      title: category[id]?.name,
      index,
      data: [...(sections.get(id) ?? [])].flatMap(toRows),
    }));
  },
);
