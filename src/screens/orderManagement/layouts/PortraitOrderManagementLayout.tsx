import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { OrderManagementNavigation } from '@/rdx/navigation/routes';
import { defaultNativeStackScreenOptions, NativeStackScreenAnimation } from '@/screens/generic/stackOptions';
import { OrderHelp } from '../help/OrderHelp';
import { CookingTimeScreen } from './CookingTimeScreen';
import { OrderDetailsScreen } from './OrderDetailsScreen';
import { OrderListScreen } from './OrderListScreen';
import type { OrderManagementParamList } from './OrderManagementParamList';

const { Navigator, Screen } = createNativeStackNavigator<OrderManagementParamList>();
const { Routes } = OrderManagementNavigation;
const list = { name: Routes.OrderManagementOrderList };

const screenOptions = {
  ...defaultNativeStackScreenOptions,
  animation: NativeStackScreenAnimation.slide_from_right,
};
const risingFromBelow = { animation: NativeStackScreenAnimation.slide_from_bottom };

type State = StackNavigationState<OrderManagementParamList>;

/** A stack that begins with an order, as after a change of the layout, gets the list below it: all ways lead back there. */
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
      <Screen name={Routes.OrderManagementOrderHelp} component={OrderHelp} options={risingFromBelow} />
    </Navigator>
  </View>
);

const styles = StyleSheet.create({ layout: { flex: 1, alignSelf: 'stretch' } });
