import { MenuItemAvailabilityStatus as Status } from '../../src/api/contract/enums/DeliveryMenuService';
import type {
  ApiMenu,
  ApiMenuCategory,
  ApiMenuDish,
  ApiMenuItemAvailability,
  MenuItemCounts,
} from '../../src/api/contract/records/menu';
import { Refusal } from '../Refusal';
import type { ItemAvailability, Provider } from '../state/Provider';

const IN_STOCK: ItemAvailability = { status: Status.IN_STOCK, returnsAt: null };

const itemIds = ({ menu }: Provider) =>
  new Set(
    menu.flatMap(({ dishes }) =>
      dishes.flatMap((dish) => [
        dish.id,
        ...dish.optionGroups.flatMap(({ options }) => options.map((option) => option.id)),
      ]),
    ),
  );

/** Throws unless the provider has a dish or an option with this id. */
export const checkItem = (provider: Provider, itemId: number) => {
  if (!itemIds(provider).has(itemId)) throw new Refusal('NOT_EXISTS');
};

interface ItemChange {
  menu_item_id: number;
  to_status: Status;
  should_schedule_in_stock_transition: boolean;
}

/** "Sold out today" ends at midnight. Like the working hours, that is in the time zone of this machine. */
export const changeItemAvailability = (provider: Provider, change: ItemChange, now: number) => {
  const isForToday = change.to_status === Status.OUT_OF_STOCK && change.should_schedule_in_stock_transition;
  provider.itemAvailabilities.set(change.menu_item_id, {
    status: change.to_status,
    returnsAt: isForToday ? new Date(now * 1000).setHours(24, 0, 0, 0) / 1000 : null,
  });
};

export const availabilityOf = (provider: Provider, itemId: number, now: number): ItemAvailability => {
  const known = provider.itemAvailabilities.get(itemId) ?? IN_STOCK;
  return known.returnsAt !== null && known.returnsAt <= now ? IN_STOCK : known;
};

export const toApiMenu = (provider: Provider, now: number): ApiMenu => {
  const availability = (id: number): ApiMenuItemAvailability => {
    const { status, returnsAt } = availabilityOf(provider, id, now);
    const changes = returnsAt === null ? [] : [{ to_status: Status.IN_STOCK, timestamp: returnsAt }];
    return { status, scheduled_status_changes: changes };
  };
  return {
    categories: provider.menu.map(
      ({ id, name, dishes }): ApiMenuCategory => ({
        id,
        stable_id: `c-${id}`,
        name,
        dishes: dishes.map(
          (dish): ApiMenuDish => ({
            id: dish.id,
            stable_id: `d-${dish.id}`,
            name: dish.name,
            type: 'dish',
            availability: availability(dish.id),
            option_groups: dish.optionGroups.map((group) => ({
              id: group.id,
              name: group.name,
              options: group.options.map((option) => ({
                id: option.id,
                stable_id: `o-${option.id}`,
                name: option.name,
                type: 'option',
                availability: availability(option.id),
              })),
            })),
          }),
        ),
      }),
    ),
  };
};

/** Dishes can share options: each option counts once. */
export const countItems = (providers: Provider[], now: number): MenuItemCounts => {
  const all = providers.flatMap((provider) => [...itemIds(provider)].map((id) => availabilityOf(provider, id, now)));
  const count = (test: (item: ItemAvailability) => boolean) => all.filter(test).length;
  return {
    temporarily_out_of_stock: count((item) => item.status === Status.OUT_OF_STOCK && item.returnsAt !== null),
    indefinitely_out_of_stock: count((item) => item.status === Status.OUT_OF_STOCK && item.returnsAt === null),
    hidden: count((item) => item.status === Status.HIDDEN),
    in_stock: count((item) => item.status === Status.IN_STOCK),
  };
};
