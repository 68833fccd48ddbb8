import type { ApiMenu, ApiMenuCategory, ApiMenuDish, ApiMenuOptionGroup } from '@/api/contract/records/menu';
import type { NormalizedMenu } from '../types';

interface Entity {
  id: number;
}

type Entities = NormalizedMenu['entities'];

/** A category, dish or group may come without its list, and a list with entries that nothing can name. */
const childrenOf = <Child extends Entity>(children: readonly Child[] | null | undefined) =>
  (children ?? []).filter((child) => Number.isSafeInteger(child?.id));

/** What stands in several places has the children of all of them, each once. */
const joinIds = (known: readonly number[] = [], children: readonly Entity[]) => [
  ...new Set([...known, ...children.map(({ id }) => id)]),
];

const addOptionGroup = ({ optionGroup, option }: Entities, group: ApiMenuOptionGroup, parentId: number) => {
  const { id } = group;
  const options = childrenOf(group.options);
  optionGroup[id] = { ...optionGroup[id], ...group, parentId, options: joinIds(optionGroup[id]?.options, options) };
  for (const entry of options) option[entry.id] = { ...option[entry.id], ...entry, parentId: id };
};

const addDish = (entities: Entities, dish: ApiMenuDish, parentId: number) => {
  const { id } = dish;
  const known = entities.dish[id];
  const groups = childrenOf(dish.option_groups);
  entities.dish[id] = { ...known, ...dish, parentId, option_groups: joinIds(known?.option_groups, groups) };
  for (const group of groups) addOptionGroup(entities, group, id);
};

const addCategory = ({ category }: Entities, entry: ApiMenuCategory, dishes: readonly ApiMenuDish[]) => {
  const known = category[entry.id];
  category[entry.id] = { ...known, ...entry, dishes: joinIds(known?.dishes, dishes) };
};

const sortedKeys = (entities: object) =>
  Object.keys(entities)
    .map(Number)
    .sort((one, other) => one - other);

/** Makes flat tables out of the platform's tree. It rests after each dish, so that a large menu leaves the screen alive. */
export function* normalizeData(menu: ApiMenu): Generator<void, NormalizedMenu> {
  const entities: Entities = { category: {}, dish: {}, optionGroup: {}, option: {} };
  const categories = childrenOf(menu.categories);
  for (const category of categories) {
    const dishes = childrenOf(category.dishes);
    addCategory(entities, category, dishes);
    for (const dish of dishes) {
      addDish(entities, dish, category.id);
      yield;
    }
  }
  const result = {
    categories: joinIds([], categories),
    dishes: sortedKeys(entities.dish),
    optionGroups: sortedKeys(entities.optionGroup),
    options: sortedKeys(entities.option),
  };
  // Frozen, the store takes it as it is and does not go through its thousands of records.
  return Object.freeze({ entities, result });
}
