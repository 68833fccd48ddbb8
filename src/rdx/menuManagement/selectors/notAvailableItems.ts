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
  /** Set if the dish itself is available, but these of its options aren't. */
  notAvailableOptions?: LocalisedString[];
}

/** A category with its unavailable items. */
export interface NotAvailableItemsSection {
  id: number;
  title: LocalisedString;
  index: number;
  data: NotAvailableItem[];
}

/** By ascending category id. A dish that belongs to two categories is listed in both. */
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
