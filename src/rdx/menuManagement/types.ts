import type { ApiMenuCategory, ApiMenuDish, ApiMenuOption, ApiMenuOptionGroup } from '@/api/contract/records/menu';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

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
  result: { categories: number[]; dishes: number[]; optionGroups: number[]; options: number[] };
}

export interface MenuState {
  data: NormalizedMenu;
  searchText: string;
  fetchingState: NetworkRequestState;
  hasNoValidMenu: boolean;
  hasNoValidImage: boolean;
  availabilityUpdatingState: NetworkRequestState;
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
