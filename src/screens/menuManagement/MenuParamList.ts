import { type RouteProp, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useSelector } from 'react-redux';
import type { RouteName } from '@/rdx/navigation/routes';
import { selectFirstProviderId } from '@/rdx/provider/selectors';

interface Params {
  providerId?: number;
  categoryId?: number;
  dishId?: number;
  /** Where staff came from. */
  from?: RouteName | 'MenuItemStatusReminder';
}

/** What the menu screens are opened with. Actions bring it, so that all of it may be missing. */
export type MenuParamList = {
  MenuManagementProvidersList: undefined;
  MenuManagementCategoryList?: Params & { screen?: keyof MenuParamList; params?: Params; pop?: true };
  MenuManagementDishList?: Params;
  MenuManagementDishWithOptions?: Params;
  MenuManagementNotAvailableItems?: Params;
  MenuManagementItemSearch?: Params;
  MenuManagementLandscapeDishList?: Params;
  MenuManagementLandscapeDishWithOptions?: Params;
};

export type MenuNavigation = NativeStackNavigationProp<MenuParamList>;

/** Without a provider the account's first one is meant; 0 while the account's providers are not known. */
export const useMenuParams = () => {
  const params: Params = useRoute<RouteProp<MenuParamList>>().params ?? {};
  const firstProviderId = useSelector(selectFirstProviderId);
  return { ...params, providerId: params.providerId ?? firstProviderId ?? 0 };
};
