import {
  type ApiMenu,
  type ApiMenuCategory,
  type ApiMenuDish,
  type ApiMenuOptionGroup,
  apiMenuCategory,
  apiMenuDish,
} from '@/api/contract/records/menu';
import { invalid, repair } from '@/api/contract/schema';
import type { NormalizedMenu } from '../types';

type Entities = NormalizedMenu['entities'];

const idsOf = (entities: readonly { id: number }[]) => entities.map(({ id }) => id);

/** Merges the children of a record that the menu lists in several places. */
const mergeIds = (known: readonly number[] = [], ids: readonly number[]) => [...new Set([...known, ...ids])];

const addOptionGroup = ({ optionGroup, option }: Entities, group: ApiMenuOptionGroup, parentId: number) => {
  const options = mergeIds(optionGroup[group.id]?.options, idsOf(group.options));
  optionGroup[group.id] = { ...group, parentId, options };
  for (const entry of group.options) option[entry.id] = { ...entry, parentId: group.id };
};

const addDish = (entities: Entities, dish: ApiMenuDish, parentId: number) => {
  const option_groups = mergeIds(entities.dish[dish.id]?.option_groups, idsOf(dish.option_groups));
  entities.dish[dish.id] = { ...dish, parentId, option_groups };
  for (const group of dish.option_groups) addOptionGroup(entities, group, dish.id);
};

const addCategory = ({ category }: Entities, entry: ApiMenuCategory, dishes: number[]) => {
  category[entry.id] = { ...entry, dishes: mergeIds(category[entry.id]?.dishes, dishes) };
};

const sortedKeys = (entities: object) =>
  Object.keys(entities)
    .map(Number)
    .sort((one, other) => one - other);

/** Turns the platform's tree into flat tables. Yields after each dish, so that a large menu doesn't block the app. */
export function* normalizeData(menu: ApiMenu): Generator<void, NormalizedMenu> {
  const entities: Entities = { category: {}, dish: {}, optionGroup: {}, option: {} };
  const categories: number[] = [];
  for (const entry of menu.categories) {
    const category = repair(apiMenuCategory, entry);
    if (category === invalid) continue;
    const dishes: number[] = [];
    for (const given of category.dishes) {
      const dish = repair(apiMenuDish, given);
      if (dish === invalid) continue;
      addDish(entities, dish, category.id);
      dishes.push(dish.id);
      yield;
    }
    addCategory(entities, category, dishes);
    categories.push(category.id);
  }
  const result = {
    categories: mergeIds([], categories),
    dishes: sortedKeys(entities.dish),
    optionGroups: sortedKeys(entities.optionGroup),
    options: sortedKeys(entities.option),
  };
  // The store would freeze all of the thousands of records. It skips an object that is already frozen.
  return Object.freeze({ entities, result });
}
