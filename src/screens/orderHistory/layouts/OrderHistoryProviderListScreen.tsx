import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { HomeStackNavigation, OrderHistoryNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';

/** A group account chooses whose past orders it wants to see. */
export const OrderHistoryProviderListScreen = () => {
  const dispatch = useDispatch();
  const openList = useCallback(
    (params: { providerId: number }) => {
      const screen = OrderHistoryNavigation.Routes.OrderHistoryOrderList;
      dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.OrderHistoryStack, params: { screen, params } }));
    },
    [dispatch],
  );
  return (
    <ProviderListScreen
      titleIntlId={$tk.screens.OrderHistory.title}
      errorIntlId={$tk.errors.OrderHistory.noData}
      onNavigatePress={openList}
    />
  );
};
