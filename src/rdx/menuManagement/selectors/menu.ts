import { createSelector } from '@reduxjs/toolkit';
import { isNotNil } from '@/foundation/collections/guards';
import type { RootState } from '@/rdx/allReducers';
import { selectMenu } from '../selectors';
import type { MenuDish, MenuOption, MenuOptionGroup, NormalizedMenu } from '../types';
import { isNotAvailable } from '../types/availability';

/** The id of a record. Without an id, or with 0, selectors return no record. */
type Id = number | null | undefined;

/** The records with these ids, in the same order. Unknown ids are skipped. */
export const pick = <Entity>(entities: Record<number, Entity>, ids: readonly number[] = []) =>
  ids.map((id) => entities[id]).filter(isNotNil);

export const sortIds = (ids: readonly number[]) => [...ids].sort((one, other) => one - other);

const selectEntities = (state: RootState) => selectMenu(state).entities;

export const selectMenuFetchingState = ({ menuManagement }: RootState) => menuManagement.menu.fetchingState;
export const selectHasNoValidMenu = ({ menuManagement }: RootState) => menuManagement.menu.hasNoValidMenu;
export const selectHasNoValidImage = ({ menuManagement }: RootState) => menuManagement.menu.hasNoValidImage;

export const selectIsMenuAvailabilityUpdating = ({ menuManagement }: RootState) =>
  menuManagement.menu.availabilityUpdatingState === 'waiting';

export const selectSelectedCategoryId = ({ menuManagement }: RootState) => menuManagement.menu.selectedCategoryId;

/** The next time when an item that is sold out for today becomes available again, as a Unix time in seconds. */
export const selectNextReturnTime = createSelector([selectEntities], ({ dish, option }) => {
  let next = Number.POSITIVE_INFINITY;
  for (const table of [dish, option]) {
    for (const { availability } of Object.values(table)) {
      for (const { timestamp = next } of availability.scheduled_status_changes) next = Math.min(next, timestamp);
    }
  }
  return next;
});

/** In the order of the menu. */
export const selectMenuCategories = createSelector([selectMenu], ({ entities, result }) =>
  pick(entities.category, result.categories),
);

export const selectMenuCategoryById = (state: RootState, id: Id) =>
  id ? selectEntities(state).category[id] : undefined;

export const selectMenuDishById = (state: RootState, id: Id) => (id ? selectEntities(state).dish[id] : undefined);

export const selectMenuCategoryDishesByCategoryId = createSelector(
  [selectEntities, selectMenuCategoryById],
  ({ dish }, category) => pick(dish, category?.dishes),
);

/** One group of a dish's options, with its position among the groups. */
export interface OptionGroupSection {
  index: number;
  optionGroup: MenuOptionGroup;
  data: MenuOption[];
}

export const selectMenuOptionsGroupedByOptionGroup = createSelector(
  [selectEntities, selectMenuDishById],
  ({ optionGroup, option }, dish): OptionGroupSection[] =>
    pick(optionGroup, dish?.option_groups).map((group, index) => ({
      index,
      optionGroup: group,
      data: pick(option, group.options),
    })),
);

/** The options of all groups of the dish. */
export const getOptions = ({ optionGroup, option }: NormalizedMenu['entities'], dish: MenuDish) =>
  pick(optionGroup, dish.option_groups).flatMap((group) => pick(option, group.options));

/** Returns a function that lists the names of a dish's unavailable options. */
export const selectCalculatorForNotAvailableOptionNamesByDish = createSelector(
  [selectEntities],
  (entities) => (dish: MenuDish) =>
    getOptions(entities, dish)
      .filter(isNotAvailable)
      .map(({ name }) => name),
);
