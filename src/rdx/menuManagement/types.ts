import type { ApiMenuCategory, ApiMenuDish, ApiMenuOption, ApiMenuOptionGroup } from '@/api/contract/records/menu';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { UIMenuItemAvailabilityStatus } from './types/availability';

/** A record of the menu with the ids of its children instead of the children themselves. */
type Normalized<Entity, Children extends keyof Entity> = Omit<Entity, Children> &
  Record<Children, number[]> & {
    /** The last parent, if the menu lists the record in several places. */
    parentId?: number;
  };

export type MenuCategory = Normalized<ApiMenuCategory, 'dishes'>;
export type MenuDish = Normalized<ApiMenuDish, 'option_groups'>;
export type MenuOptionGroup = Normalized<ApiMenuOptionGroup, 'options'>;
export type MenuOption = ApiMenuOption & { parentId?: number };

export interface NormalizedMenu {
  entities: {
    category: Record<number, MenuCategory>;
    dish: Record<number, MenuDish>;
    optionGroup: Record<number, MenuOptionGroup>;
    option: Record<number, MenuOption>;
  };
  /** The categories in the order of the menu, all others by ascending id. */
  result: { categories: number[]; dishes: number[]; optionGroups: number[]; options: number[] };
}

export interface UpdateMenuItemAvailabilityPayload {
  providerId: number;
  /** A dish or an option. */
  itemId: number;
  newAvailability: UIMenuItemAvailabilityStatus;
}

export interface MenuState {
  /** The provider whose menu was opened last. No other menu is stored. */
  providerId?: number;
  data: NormalizedMenu;
  searchText: string;
  fetchingState: NetworkRequestState;
  hasNoValidMenu: boolean;
  hasNoValidImage: boolean;
  /** "waiting" from the request for a change until the menu that contains it has been loaded. */
  availabilityUpdatingState: NetworkRequestState;
  /** Number of changes that are still pending or queued. */
  openChangeCount: number;
  /** The menu is being fetched again after a change. */
  isRefetching: boolean;
  /** The platform may have carried out a change that `data` doesn't contain. */
  isOutdated: boolean;
  outOfStockItemCount: number;
  hiddenItemsCount: number;
  indefinitelyOutOfStockItemCount: number;
  selectedCategoryId?: number;
}

export interface OutOfStockReminderState {
  isAllowedToBeVisible: boolean;
  lastDateWhenOutOfStockReminderWasShown: number;
}

export interface HiddenItemsReminderState {
  isAllowedToBeVisible: boolean;
  lastDateWhenReminderWasShown: number;
}
