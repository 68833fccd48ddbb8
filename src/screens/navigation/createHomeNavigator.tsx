import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import {
  type NativeStackNavigationEventMap,
  type NativeStackNavigationOptions,
  NativeStackView,
} from '@react-navigation/native-stack';
import { defaultNativeStackScreenOptions, NativeStackScreenAnimation } from '@/screens/generic/stackOptions';
import { HomeFrame } from './HomeFrame';

type State = StackNavigationState<ParamListBase>;
type Options = Pick<
  DefaultNavigatorOptions<
    ParamListBase,
    undefined,
    State,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap,
    unknown
  >,
  'initialRouteName' | 'children'
>;

const screenOptions = { ...defaultNativeStackScreenOptions, animation: NativeStackScreenAnimation.none };

const HomeNavigator = ({ initialRouteName, children }: Options) => {
  const { state, navigation, descriptors, describe, NavigationContent } = useNavigationBuilder<
    State,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, { initialRouteName, children, screenOptions });
  return (
    <NavigationContent>
      <HomeFrame>
        <NativeStackView {...{ state, navigation, descriptors, describe }} />
      </HomeFrame>
    </NavigationContent>
  );
};

/** A stack whose screens are drawn inside the home frame. */
export const createHomeNavigator = createNavigatorFactory(HomeNavigator);
