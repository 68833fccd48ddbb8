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

/** The parameters of the menu screens. They come from navigation actions that don't check them, so all may be missing. */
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

/** `providerId` defaults to the account's first provider, and is 0 while the providers are unknown. */
export const useMenuParams = () => {
  const params: Params = useRoute<RouteProp<MenuParamList>>().params ?? {};
  const firstProviderId = useSelector(selectFirstProviderId);
  return { ...params, providerId: params.providerId ?? firstProviderId ?? 0 };
};
