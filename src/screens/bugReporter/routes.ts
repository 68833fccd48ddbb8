import type { NavigationState, PartialState } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Colors } from '@/uikit/tokens/Colors';

type State = NavigationState | PartialState<NavigationState>;

const findFocusedRoute = (state?: State) => state?.routes[state.index ?? state.routes.length - 1];

/** Whether the focused screen belongs to the bug reporter's stack, however deeply that is nested. */
export const selectIsBugReporterStackInRoutes = (state?: State, stackName = 'BugReporterStack') => {
  for (let route = findFocusedRoute(state); route; route = findFocusedRoute(route.state)) {
    if (route.name === stackName) return true;
  }
  return false;
};

/** For the screens of the reporter's stack. */
export const defaultScreenOptions: NativeStackNavigationOptions = {
  headerShadowVisible: false,
  headerBackVisible: false,
  headerTitleAlign: 'center',
  headerTitleStyle: {
    fontFamily: 'InterVar-Semibold-20',
    fontSize: 20,
    fontWeight: 'bold',
    color: Colors.neutral900,
  },
  contentStyle: { backgroundColor: Colors.white },
};
