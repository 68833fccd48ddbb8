import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { defaultNativeStackScreenOptions, NativeStackScreenAnimation } from '@/screens/generic/stackOptions';

type State = StackNavigationState<ParamListBase>;

/** After a change of the layout the stack of the other one would go on here, perhaps without the list to go back to. */
const beginningAnew = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForRouteNamesChange: (_state, options) => router.getInitialState(options),
});

/** What the stacks of both layouts have in common. */
export const pageStackProps = {
  screenOptions: { ...defaultNativeStackScreenOptions, animation: NativeStackScreenAnimation.none },
  UNSTABLE_router: beginningAnew,
};
