import type { NavigationAction, RouteProp, Router, StackNavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { OrderManagementNavigation } from '@/rdx/navigation/routes';
import { selectOrderById } from '@/rdx/order/selectors';
import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { defaultNativeStackScreenOptions, NativeStackScreenAnimation } from '@/screens/generic/stackOptions';
import { useNavigateBackWhen } from '@/screens/generic/useNavigateBackWhen';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CookingTimePanel } from '@/screens/orderManagement/cookingTime/CookingTimePanel';
import { OrderHelp } from '@/screens/orderManagement/help/OrderHelp';
import { OrderDetails, useHelp } from '@/screens/orderManagement/orderDetails/OrderDetails';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderListPane } from './OrderListPane';
import type { OrderManagementParamList } from './OrderManagementParamList';
import { useHasOrder } from './useHasOrder';

/** The order list as a screen of its own. */
const OrderListScreen = () => (
  <>
    <FocusAwareStatusBar barStyle="light-content" />
    <StatusBarContainer />
    <View style={styles.list}>
      <OrderListPane />
    </View>
  </>
);

interface ScreenProps<Name extends keyof OrderManagementParamList> {
  route: RouteProp<OrderManagementParamList, Name>;
}

/** One order as a screen of its own. */
const OrderDetailsScreen = ({ route }: ScreenProps<'OrderManagementOrderDetails'>) => {
  const orderId = route.params?.orderId;
  if (!useHasOrder(orderId)) return null;
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <OrderDetails orderId={orderId} isDelayPanelOpened={false} />
    </>
  );
};

/** The cooking times of one order as a screen of their own. */
const CookingTimeScreen = ({ route: { params } }: ScreenProps<'OrderManagementOrderDelay'>) => {
  const orderId = params?.orderId;
  const { open } = useHelp(orderId);
  const order = useSelectorWithArgs(selectOrderById, orderId);
  // The order may be gone, or accepted by the app itself or by another device.
  useNavigateBackWhen(!order?.delay_panel.show_delay_panel);
  if (!orderId || !order) return null;
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <CookingTimePanel {...params} orderId={orderId} openHelpScreen={open} />
    </>
  );
};

const { Navigator, Screen } = createNativeStackNavigator<OrderManagementParamList>();
const { Routes } = OrderManagementNavigation;
const list = { name: Routes.OrderManagementOrderList };

const screenOptions = {
  ...defaultNativeStackScreenOptions,
  animation: NativeStackScreenAnimation.slide_from_right,
};
const slideFromBottom = { animation: NativeStackScreenAnimation.slide_from_bottom };

type State = StackNavigationState<OrderManagementParamList>;

/** After a switch from landscape, the stack may start with an order. This adds the list below it, for going back. */
const withListAtBottom = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getRehydratedState: (state, options) => {
    const isComplete = state.stale === false || state.routes[0]?.name === list.name;
    return router.getRehydratedState(isComplete ? state : { routes: [list, ...state.routes] }, options);
  },
});

/** The list, an order, its cooking times and the help on it: one screen each. */
export const PortraitOrderManagementLayout = () => (
  <View style={styles.layout}>
    <Navigator
      initialRouteName={Routes.OrderManagementOrderList}
      screenOptions={screenOptions}
      UNSTABLE_router={withListAtBottom}
    >
      <Screen name={Routes.OrderManagementOrderDetails} component={OrderDetailsScreen} />
      <Screen name={Routes.OrderManagementOrderDelay} component={CookingTimeScreen} />
      <Screen name={Routes.OrderManagementOrderList} component={OrderListScreen} />
      <Screen name={Routes.OrderManagementOrderHelp} component={OrderHelp} options={slideFromBottom} />
    </Navigator>
  </View>
);

const styles = StyleSheet.create({
  layout: { flex: 1, alignSelf: 'stretch' },
  list: { flex: 1, backgroundColor: StaticDarkColors.layer.floor1 },
});
