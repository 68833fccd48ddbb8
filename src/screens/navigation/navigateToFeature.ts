/*
 * Provides hooks that return a callback to open the menu management or the order history. Both
 * rest on one shared hook, which reads the kind of account from the store and dispatches a
 * navigation to a stack together with the screen to show inside it.
 */
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import {
  HomeStackNavigation,
  MenuManagementNavigation,
  OrderHistoryNavigation,
  type RouteName,
} from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectFirstProviderIdWhenLoggedIn, selectIsDarkKitchenMode } from '@/rdx/provider/selectors';

/** A group account first chooses one of its providers; a single provider sees its own screen at once. */
const useNavigateToProvider = (appRoute: RouteName, listScreen: RouteName, providerScreen: RouteName) => {
  const dispatch = useDispatch();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const providerId = useSelector(selectFirstProviderIdWhenLoggedIn);
  // The callback keeps its identity until the account or a route changes, so it can serve as a
  // dependency of an effect.
  return useCallback(() => {
    // For a single provider with ID 42 this is the provider's screen with `{ providerId: 42 }`. A
    // group account gets no `providerId`, as its provider is yet to be chosen on the list.
    const params = isGroupAccount ? { screen: listScreen } : { screen: providerScreen, params: { providerId } };
    dispatch(navigateAction({ appRoute, params }));
  }, [dispatch, isGroupAccount, providerId, appRoute, listScreen, providerScreen]);
};

const { MenuManagementStack, OrderHistoryStack } = HomeStackNavigation.Routes;
const { MenuManagementProvidersList, MenuManagementCategoryList } = MenuManagementNavigation.Routes;
const { OrderHistoryProvidersList, OrderHistoryOrderList } = OrderHistoryNavigation.Routes;

export const useNavigateToMenuManagement = () =>
  useNavigateToProvider(MenuManagementStack, MenuManagementProvidersList, MenuManagementCategoryList);

export const useNavigateToOrderHistory = () =>
  useNavigateToProvider(OrderHistoryStack, OrderHistoryProvidersList, OrderHistoryOrderList);
