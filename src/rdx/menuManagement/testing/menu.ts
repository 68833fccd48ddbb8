// Short functions that create menus for tests.
import type {
  ApiMenuCategory,
  ApiMenuDish,
  ApiMenuItemAvailability,
  ApiMenuOption,
  ApiMenuOptionGroup,
} from '@/api/contract/records/menu';

/**
 * The default of `dish` and `option`. Records share this object, so a test that needs another
 * status should pass another object instead of changing this one.
 */
export const inStock: ApiMenuItemAvailability = { status: 'in_stock', scheduled_status_changes: [] };
export const hidden: ApiMenuItemAvailability = { status: 'hidden', scheduled_status_changes: [] };
export const soldOut: ApiMenuItemAvailability = { status: 'out_of_stock', scheduled_status_changes: [] };
/**
 * The scheduled change is what makes this "notToday" instead of "nevermore". The timestamp is in
 * seconds.
 */
export const soldOutToday: ApiMenuItemAvailability = {
  status: 'out_of_stock',
  scheduled_status_changes: [{ to_status: 'in_stock', timestamp: 1_700_006_400 }],
};

/**
 * The stable id follows from the id: 7 gives "s-7".
 */
const entity = (id: number, name: string) => ({ id, stable_id: `s-${id}`, name: { value: name, locale: 'en-US' } });

export const category = (id: number, name: string, dishes: ApiMenuDish[]): ApiMenuCategory => ({
  ...entity(id, name),
  dishes,
});

/**
 * To set the availability of a dish without options, pass [] for the groups first.
 */
export const dish = (
  id: number,
  name: string,
  option_groups: ApiMenuOptionGroup[] = [],
  availability = inStock,
): ApiMenuDish => ({ ...entity(id, name), type: 'dish', availability, option_groups });

export const group = (id: number, options: ApiMenuOption[]): ApiMenuOptionGroup => ({
  ...entity(id, `Group ${id}`),
  options,
});

export const option = (id: number, name: string, availability = inStock): ApiMenuOption => ({
  ...entity(id, name),
  type: 'option',
  availability,
});
