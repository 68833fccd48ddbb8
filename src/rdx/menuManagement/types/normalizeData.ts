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

/** What stands in several places has the children of all of them, each once. */
const join = (known: readonly number[] = [], ids: readonly number[]) => [...new Set([...known, ...ids])];

const addOptionGroup = ({ optionGroup, option }: Entities, group: ApiMenuOptionGroup, parentId: number) => {
  const options = join(optionGroup[group.id]?.options, idsOf(group.options));
  optionGroup[group.id] = { ...group, parentId, options };
  for (const entry of group.options) option[entry.id] = { ...entry, parentId: group.id };
};

const addDish = (entities: Entities, dish: ApiMenuDish, parentId: number) => {
  const option_groups = join(entities.dish[dish.id]?.option_groups, idsOf(dish.option_groups));
  entities.dish[dish.id] = { ...dish, parentId, option_groups };
  for (const group of dish.option_groups) addOptionGroup(entities, group, dish.id);
};

const addCategory = ({ category }: Entities, entry: ApiMenuCategory, dishes: number[]) => {
  category[entry.id] = { ...entry, dishes: join(category[entry.id]?.dishes, dishes) };
};

const sortedKeys = (entities: object) =>
  Object.keys(entities)
    .map(Number)
    .sort((one, other) => one - other);

/** Makes flat tables out of the platform's tree. It rests after each dish, so that a large menu leaves the screen alive. */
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
    categories: join([], categories),
    dishes: sortedKeys(entities.dish),
    optionGroups: sortedKeys(entities.optionGroup),
    options: sortedKeys(entities.option),
  };
  // Frozen, the store takes it as it is and does not go through its thousands of records.
  return Object.freeze({ entities, result });
}
