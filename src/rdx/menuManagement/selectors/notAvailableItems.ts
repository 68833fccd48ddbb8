import { createSelector } from '@reduxjs/toolkit';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectMenu } from '../selectors';
import type { MenuDish } from '../types';
import { isNotAvailable, isOutOfStockIndefinitely } from '../types/availability';
import { getOptions, pick, sortIds } from './menu';

export interface NotAvailableItem {
  dish: MenuDish;
  /** The category that it is listed under. */
  categoryId: number;
  /** Set when the dish itself can be had, but not with these. */
  notAvailableOptions?: LocalisedString[];
}

/** A category with what is missing of it. */
export interface NotAvailableItemsSection {
  id: number;
  title: LocalisedString;
  index: number;
  data: NotAvailableItem[];
}

/** By ascending category id. A dish of two categories stands in both. */
export const selectNotAvailableItemsGroupedByCategory = createSelector(
  [selectMenu, (_: RootState, isOnlyIndefinitely: boolean) => isOnlyIndefinitely],
  ({ entities, result }, isOnlyIndefinitely) => {
    const isMissing = isOnlyIndefinitely ? isOutOfStockIndefinitely : isNotAvailable;
    const toRows = (dish: MenuDish, categoryId: number): NotAvailableItem[] => {
      if (isMissing(dish)) return [{ dish, categoryId }];
      const notAvailableOptions = getOptions(entities, dish)
        .filter(isMissing)
        .map(({ name }) => name);
      return notAvailableOptions.length > 0 ? [{ dish, categoryId, notAvailableOptions }] : [];
    };
    return pick(entities.category, sortIds(result.categories))
      .map(({ id, name, dishes }) => ({
        id,
        title: name,
        data: pick(entities.dish, dishes).flatMap((dish) => toRows(dish, id)),
      }))
      .filter(({ data }) => data.length > 0)
      .map((section, index): NotAvailableItemsSection => ({ ...section, index }));
  },
);
