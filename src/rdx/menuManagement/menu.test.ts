/*
 * Exercises normalising, reducer and selectors together: nested categories are normalised, stored
 * with the success action and read back through the selectors. The `store` helper does this and
 * returns short functions that reduce the results to ids, keys and names, so that expectations
 * stay readable. The first test needs no store, because it checks the status conversion in both
 * directions.
 */
import type { ApiMenuCategory } from '@/api/contract/records/menu';
import { runInChunks } from '@/foundation/runInChunks';
import { startStore } from '@/rdx/testing/startStore';
import { getMenuAsyncAction, setMenuSearchTextAction } from './actions';
import { menuManagementEpics } from './effects';
import { selectMenu } from './selectors';
import {
  selectMenuCategories,
  selectMenuCategoryDishesByCategoryId,
  selectMenuOptionsGroupedByOptionGroup,
} from './selectors/menu';
import { selectNotAvailableItemsGroupedByCategory } from './selectors/notAvailableItems';
import { selectDishSectionsForCurrentSearch } from './selectors/search';
import { category, dish, group, hidden, option, soldOut, soldOutToday } from './testing/menu';
import { getProviderUpdateMenuItemAvailabilityRequest, toUIAvailabilityStatus } from './types/availability';
import { normalizeData } from './types/normalizeData';

const store = async (...categories: ApiMenuCategory[]) => {
  const { dispatch, getState } = startStore(menuManagementEpics);
  dispatch(getMenuAsyncAction.success(await runInChunks(normalizeData({ categories }))));
  const search = (text: string) => {
    dispatch(setMenuSearchTextAction(text));
    return selectDishSectionsForCurrentSearch(getState()).map(({ id, data }) => [id, data.map(({ key }) => key)]);
  };
  // Each category becomes one array: first [index, id], then one array per dish with its id and
  // the names of its unavailable options. A dish that is unavailable itself has no such names, so
  // it appears as [2].
  const listMissing = (isOnlyIndefinitely = false) =>
    selectNotAvailableItemsGroupedByCategory(getState(), isOnlyIndefinitely).map(({ id, index, data }) => [
      [index, id],
      ...data.map(({ dish, notAvailableOptions }) => [
        dish.id,
        ...(notAvailableOptions ?? []).map(({ value }) => value),
      ]),
    ]);
  return { dispatch, getState, search, listMissing };
};

test.each([
  ['available', 'in_stock', false],
  ['notToday', 'out_of_stock', true],
  ['nevermore', 'out_of_stock', false],
  ['hidden', 'hidden', false],
] as const)('"%s" is sent as %s, with an end: %s', (status, to_status, returns) => {
  const request = getProviderUpdateMenuItemAvailabilityRequest(7, status);
  expect(request).toEqual({ menu_item_id: 7, to_status, should_schedule_in_stock_transition: returns });
  // The way back needs the scheduled changes too: out_of_stock fits both notToday and nevermore,
  // so `returns` picks the record with or without a scheduled end.
  expect(toUIAvailabilityStatus({ ...(returns ? soldOutToday : soldOut), status: to_status })).toBe(status);
});

describe('a menu', () => {
  it('keeps its order, and the lists of ids are sorted by number', async () => {
    const { getState } = await store(
      category(12, 'Pizza', [dish(5_000_000_000, 'Huge id'), dish(30, 'A'), dish(4, 'B')]),
      category(3, 'Empty', []),
    );
    expect(selectMenuCategories(getState()).map(({ id }) => id)).toEqual([12, 3]);
    // The order comes from the category's own list. The keys of the dish table would give 4 before
    // 30, because JavaScript enumerates small integer keys in ascending order.
    expect(selectMenuCategoryDishesByCategoryId(getState(), 12).map(({ id }) => id)).toEqual([5_000_000_000, 30, 4]);
    // A sort without a compare function would go by text and put 30 before 4.
    expect(selectMenu(getState()).result.dishes).toEqual([4, 30, 5_000_000_000]);
  });

  it('shows items in every place in which they are listed', async () => {
    const sizes = group(90, [option(900, 'Large')]);
    // Category 5 comes twice with different dishes. It keeps its first place, and its dishes are
    // joined to 1, 2, 3.
    const { getState } = await store(
      category(5, 'Lunch', [dish(1, 'Soup', [sizes]), dish(2, 'Stew', [sizes])]),
      category(9, 'Dinner', [dish(1, 'Soup', [sizes])]),
      category(5, 'Lunch', [dish(3, 'Bread')]),
    );
    expect(selectMenu(getState()).result.categories).toEqual([5, 9]);
    expect(selectMenuCategoryDishesByCategoryId(getState(), 5).map(({ id }) => id)).toEqual([1, 2, 3]);
    // Dish 1 is stored once, so its parentId names the last category that lists it.
    expect(selectMenuCategoryDishesByCategoryId(getState(), 9)).toMatchObject([{ id: 1, parentId: 9 }]);
    expect(selectMenuOptionsGroupedByOptionGroup(getState(), 1)).toMatchObject([{ index: 0, data: [{ id: 900 }] }]);
  });

  it('is shown without the records that are invalid', async () => {
    const broken = JSON.parse(`[
      {"id": 1, "dishes": [null, {"name": {"value": "No id"}}, {"id": 10}, {"id": 11, "option_groups": [{"id": 12}]}]},
      {"id": 2}
    ]`);
    const { getState, search, listMissing } = await store(...broken);
    expect(selectMenuCategoryDishesByCategoryId(getState(), 1).map(({ id }) => id)).toEqual([10, 11]);
    expect(selectMenuOptionsGroupedByOptionGroup(getState(), 11)).toMatchObject([{ data: [] }]);
    // The name filter reads `name.value` without a check, so this would throw if normalising left
    // a dish without a name.
    expect(search('a')).toEqual([]);
    // Items without a status count as unavailable, so that staff check them.
    expect(listMissing()).toEqual([[[0, 1], [10], [11]]]);
  });
});

describe('items that are sold out or hidden', () => {
  it('are listed by ascending category, and available dishes with their unavailable options', async () => {
    const sauces = group(90, [option(900, 'Salsa', hidden), option(901, 'Mayo'), option(902, 'Pesto', soldOutToday)]);
    const { listMissing } = await store(
      category(12, 'Pizza', [dish(1, 'Margherita', [sauces]), dish(2, 'Funghi', [sauces], soldOut), dish(3, 'Plain')]),
      category(7, 'Drinks', [dish(4, 'Water')]),
      category(3, 'Salads', [dish(5, 'Caesar', [], hidden)]),
    );
    // Drinks has nothing to list and is dropped before the positions are given out, so Pizza gets
    // index 1.
    expect(listMissing()).toEqual([
      [[0, 3], [5]],
      [[1, 12], [1, 'Salsa', 'Pesto'], [2]],
    ]);
    // Salsa and Caesar are hidden and Pesto has a scheduled return, which leaves Funghi.
    expect(listMissing(true)).toEqual([[[0, 12], [2]]]);
  });
});

describe('the search', () => {
  const salsa = group(90, [option(300, 'Extra salsa'), option(301, 'Sal')]);
  // Burrito has option 300 in two groups and is listed in categories 2 and 9. Its option row must
  // still appear once, under 9, the last parent.
  const categories = [
    category(7, 'Salads', [dish(71, 'Greek'), dish(70, 'Caesar')]),
    category(2, 'Bowls', [
      dish(40, 'Burrito', [salsa, group(91, [option(300, 'Extra salsa')])]),
      dish(15, 'Salmon bowl'),
    ]),
    category(8, 'Salt', []),
    category(9, 'Again', [dish(40, 'Burrito', [salsa])]),
    category(3, 'İsti', [dish(50, 'Qızılbalıq')]),
  ];

  // A matching category brings in the dishes it lists, while a matching dish or option goes under
  // the dish's last parent: "bowl" finds 40 under 2, but "burrito" finds it under 9. "SAL" keeps
  // Salt without rows, because its own name matches.
  it.each<[string, unknown[]]>([
    ['', []],
    [
      ' ',
      [
        [2, ['15']],
        [9, ['40-300']],
      ],
    ],
    [
      'SAL',
      [
        [2, ['15']],
        [7, ['71', '70']],
        [8, []],
        [9, ['40-300', '40-301']],
      ],
    ],
    ['bowl', [[2, ['40', '15']]]],
    ['burrito', [[9, ['40']]]],
    ['sál', []],
    ['isti', [[3, ['50']]]],
    ['QIZIL', [[3, ['50']]]],
  ])('finds the expected items for "%s"', async (text, expected) => {
    const { search } = await store(...categories);
    expect(search(text)).toEqual(expected);
  });
});
