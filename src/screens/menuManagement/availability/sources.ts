/** Where a change of an item begins, as the analytics know it. */
export type MenuManagementSource =
  | 'MenuManagementCategory'
  | 'MenuManagementDish'
  | 'NotAvailableItems'
  | 'NotAvailableItemsDish'
  | 'Search'
  | 'SearchDish';

const listSources: Partial<Record<string, MenuManagementSource>> = {
  MenuManagementNotAvailableItems: 'NotAvailableItems',
  MenuManagementItemSearch: 'Search',
};
const dishSources: Partial<Record<string, MenuManagementSource>> = {
  MenuManagementNotAvailableItems: 'NotAvailableItemsDish',
  MenuManagementItemSearch: 'SearchDish',
};

/** Of a list of dishes, by the screen that staff came from. */
export const getListSource = (from = '') => listSources[from] ?? 'MenuManagementCategory';

/** Of one dish with its options. */
export const getDishSource = (from = '') => dishSources[from] ?? 'MenuManagementDish';
