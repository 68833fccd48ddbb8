import type { ApiMenuDish, ApiMenuItemAvailability } from '../src/api/contract/records/menu';

const CATEGORIES = 40;
const DISHES = 50;
const OPTIONS = 5;

const WORDS = ['Salad', 'Soup', 'Noodles', 'Burger', 'Curry', 'Dumplings', 'Wrap', 'Pizza', 'Risotto', 'Taco'];

const inStock: ApiMenuItemAvailability = { status: 'in_stock', scheduled_status_changes: [] };

const times = <Made>(count: number, make: (index: number) => Made) =>
  Array.from({ length: count }, (_, index) => make(index));

/** 2,000 dishes with 10,000 options. */
export const makeLargeMenu = () => {
  let id = 0;
  const entity = (kind: string) => {
    id += 1;
    return { id, stable_id: `s-${id}`, name: { value: `${WORDS[id % WORDS.length]} ${kind} ${id}`, locale: 'en-US' } };
  };
  const makeDish = (): ApiMenuDish => ({
    ...entity('dish'),
    type: 'dish',
    availability: inStock,
    option_groups: [
      {
        ...entity('choice'),
        options: times(OPTIONS, () => ({ ...entity('extra'), type: 'option', availability: inStock })),
      },
    ],
  });
  const makeCategory = () => ({ ...entity('corner'), dishes: times(DISHES, makeDish) });
  return { categories: times(CATEGORIES, makeCategory) };
};
