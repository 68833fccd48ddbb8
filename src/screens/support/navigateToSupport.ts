import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectFirstProviderIdWhenLoggedIn, selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import {
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebview,
} from '@/rdx/webappGateway/slice';

/** A group account first chooses the provider that needs help. */
export const useNavigateToCustomerSupport = () => {
  const dispatch = useDispatch();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const providerId = useSelector(selectFirstProviderIdWhenLoggedIn);
  return useCallback(() => {
    const providerList = HomeStackNavigation.Routes.CustomerSupportProviderList;
    dispatch(isGroupAccount ? navigateAction({ appRoute: providerList }) : launchSupportWebview({ providerId }));
  }, [dispatch, isGroupAccount, providerId]);
};

/** Takes the full id of the order. */
export const useNavigateToActiveOrderCustomerSupport = () => {
  const dispatch = useDispatch();
  return useCallback(
    (providerId: number, orderId: string) => void dispatch(launchActiveOrderSupportWebview({ providerId, orderId })),
    [dispatch],
  );
};

/** Takes the platform's own number of the order. */
export const useNavigateToPastOrderCustomerSupport = () => {
  const dispatch = useDispatch();
  return useCallback(
    (providerId: number, orderIdApi: number) =>
      void dispatch(launchPastOrderSupportWebview({ providerId, orderIdApi })),
    [dispatch],
  );
};
