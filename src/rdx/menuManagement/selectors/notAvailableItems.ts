import { createSelector } from '@reduxjs/toolkit';
import { isNotNil } from '@/foundation/collections/guards';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectMenu } from '../selectors';
import type { MenuDish, NormalizedMenu } from '../types';
import { isNotAvailable, isOutOfStockIndefinitely } from '../types/availability';
import { getOptions, pick, sortIds } from './menu';

export interface NotAvailableItem {
  id: number;
  stable_id: string;
  title?: LocalisedString | null;
  hasOptions: boolean;
  /** Set when the dish itself can be had, but not with these. */
  notAvailableOptions?: LocalisedString[];
}

/** A category with what is missing of it. */
export interface NotAvailableItemsSection {
  id: number;
  title?: LocalisedString | null;
  index: number;
  data: NotAvailableItem[];
}

type Test = typeof isNotAvailable;

const toRow = (entities: NormalizedMenu['entities'], dish: MenuDish, isMissing: Test): NotAvailableItem[] => {
  const { id, stable_id, name: title, option_groups } = dish;
  const row = { id, stable_id, title, hasOptions: option_groups.length > 0 };
  if (isMissing(dish)) return [row];
  const names = getOptions(entities, dish)
    .filter(isMissing)
    .map(({ name }) => name)
    .filter(isNotNil);
  return names.length > 0 ? [{ ...row, notAvailableOptions: names }] : [];
};

/** By ascending category id. A dish of two categories stands in both. */
export const selectNotAvailableItemsGroupedByCategory = createSelector(
  [selectMenu, (_: RootState, isOnlyIndefinitely: boolean) => isOnlyIndefinitely],
  ({ entities, result }, isOnlyIndefinitely) => {
    const isMissing = isOnlyIndefinitely ? isOutOfStockIndefinitely : isNotAvailable;
    return pick(entities.category, sortIds(result.categories))
      .map(({ id, name, dishes }) => ({
        id,
        title: name,
        data: pick(entities.dish, dishes).flatMap((dish) => toRow(entities, dish, isMissing)),
      }))
      .filter(({ data }) => data.length > 0)
      .map((section, index): NotAvailableItemsSection => ({ ...section, index }));
  },
);
