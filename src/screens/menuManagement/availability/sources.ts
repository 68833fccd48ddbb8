/** The place where staff changed an item, as it is reported to analytics. */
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

/** For a list of dishes, by the screen that staff came from. */
export const getListSource = (from = '') => listSources[from] ?? 'MenuManagementCategory';

/** For a single dish with its options, by the screen that staff came from. */
export const getDishSource = (from = '') => dishSources[from] ?? 'MenuManagementDish';
