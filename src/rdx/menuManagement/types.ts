import type { ApiMenuCategory, ApiMenuDish, ApiMenuOption, ApiMenuOptionGroup } from '@/api/contract/records/menu';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { UIMenuItemAvailabilityStatus } from './types/availability';

/** A record of the menu whose children are named by their ids, and that knows the one it last stood under. */
type Normalized<Entity, Children extends keyof Entity> = Omit<Entity, Children> &
  Record<Children, number[]> & {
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
  /** Whose menu was opened last; no other is stored. */
  providerId?: number;
  data: NormalizedMenu;
  searchText: string;
  fetchingState: NetworkRequestState;
  hasNoValidMenu: boolean;
  hasNoValidImage: boolean;
  /** Waiting from the request of a change until the menu that shows it is there. */
  availabilityUpdatingState: NetworkRequestState;
  /** Changes that the platform has not answered yet. */
  openChangeCount: number;
  /** The menu that shows the last change is on its way. */
  isRefetching: boolean;
  /** The platform may have taken a change that `data` does not show. */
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
