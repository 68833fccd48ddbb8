import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { HomeStackNavigation, OrderHistoryNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { LandscapeOrderHistoryScreen } from './layouts/LandscapeOrderHistoryScreen';
import type { OrderHistoryParamList } from './layouts/OrderHistoryParamList';
import { OrderHistoryDetailsScreen, PortraitOrderHistoryListScreen } from './layouts/PortraitOrderHistoryScreens';

const { Navigator, Screen } = createNativeStackNavigator<OrderHistoryParamList>();
const { OrderHistoryProvidersList, OrderHistoryOrderList, OrderHistoryOrderDetails } = OrderHistoryNavigation.Routes;

/** Group accounts first choose the kitchen whose past orders they want to see. */
const OrderHistoryProviderListScreen = () => {
  const dispatch = useDispatch();
  const openList = useCallback(
    (params: { providerId: number }) => {
      const target = { screen: OrderHistoryOrderList, params };
      dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.OrderHistoryStack, params: target }));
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

type State = StackNavigationState<OrderHistoryParamList>;

/**
 * Puts the provider's list below an order in the stack, wherever the navigation comes from, so that going back leads
 * there. In landscape, where orders have no route, only the list is opened.
 */
const withListBelowOrder = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getRehydratedState: (state, options) => {
    const [first] = state.routes;
    const isComplete = state.stale === false || first?.name !== OrderHistoryOrderDetails;
    const list = { name: OrderHistoryOrderList, params: first?.params };
    return router.getRehydratedState(isComplete ? state : { routes: [list, ...state.routes] }, options);
  },
  getStateForAction: (state, action, options) => {
    const { type, payload } = action;
    const isToOrder = type === 'NAVIGATE' && payload && 'name' in payload && payload.name === OrderHistoryOrderDetails;
    if (!isToOrder) return router.getStateForAction(state, action, options);
    const toList = { ...action, payload: { ...payload, name: OrderHistoryOrderList } };
    const list = router.getStateForAction(state, toList, options);
    if (!list || !options.routeNames.includes(OrderHistoryOrderDetails)) return list;
    return router.getStateForAction(router.getRehydratedState(list, options), action, options);
  },
});

/** In landscape the selected order is shown beside the list, so orders have no route of their own. */
const OrderHistoryLayout = ({ isLandscape }: { isLandscape: boolean }) => (
  <Navigator
    initialRouteName={OrderHistoryProvidersList}
    screenOptions={defaultNativeStackScreenOptions}
    UNSTABLE_router={withListBelowOrder}
  >
    <Screen name={OrderHistoryProvidersList} component={OrderHistoryProviderListScreen} />
    <Screen
      name={OrderHistoryOrderList}
      component={isLandscape ? LandscapeOrderHistoryScreen : PortraitOrderHistoryListScreen}
    />
    {!isLandscape && <Screen name={OrderHistoryOrderDetails} component={OrderHistoryDetailsScreen} />}
  </Navigator>
);

/** Past orders, in the layout for the orientation. Rotating the device starts again from the first screen. */
export const OrderHistoryLayoutSwitcher = () => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <ScreenLayout>
      <OrderHistoryLayout key={String(isLandscape)} isLandscape={isLandscape} />
    </ScreenLayout>
  );
};
