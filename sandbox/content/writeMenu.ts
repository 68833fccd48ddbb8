/*
 * Builds a provider's menu from the plain lists of a cuisine. Option groups are made first, so
 * that dishes can look them up by name; a name without a group is left out.
 */
import type { Category, MenuOption, OptionGroup } from '../state/Menu';
import type { Cuisine } from './cuisines';

/** Dishes with the same option group share it, with the same ids. */
export const writeMenu = ({ locale, groups, categories, alcohol = [] }: Cuisine, providerId: number): Category[] => {
  // Provider 7 gets the ids 7001, 7002 and so on. With more than 1000 entries, they would reach
  // those of provider 8.
  let lastId = providerId * 1000;
  const entry = (value: string) => ({ id: ++lastId, name: { value, locale } });
  const option = ([name, price]: [string, number]): MenuOption => ({ ...entry(name), price });
  const optionGroups = new Map<string, OptionGroup>(
    Object.entries(groups).map(([name, options]) => [name, { ...entry(name), options: options.map(option) }]),
  );
  return Object.entries(categories).map(([categoryName, dishes]) => ({
    ...entry(categoryName),
    dishes: dishes.map(([name, price, offered = []]) => ({
      ...entry(name),
      price,
      hasAlcohol: alcohol.includes(name),
      optionGroups: offered.flatMap((group) => optionGroups.get(group) ?? []),
    })),
  }));
};
