import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  NavigationContainer,
  type NavigationState,
  type ParamListBase,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { appLife } from '@/platform/appLife/index.fake';
import { type NavigationHandle, NavigationService } from './NavigationService';

type Options = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  NavigationState,
  object,
  Record<string, never>,
  object
>;

const Stack = createNavigatorFactory((options: Options) => {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, options);
  return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
})();

const stackOf = (screens: Record<string, ComponentType>) => () => (
  <Stack.Navigator>
    {Object.entries(screens).map(([name, component]) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
);

const Nothing = () => null;
const Orders = stackOf({ OrderManagementOrderList: Nothing, OrderManagementOrderDetails: Nothing });
const Home = stackOf({ OrderManagementStack: Orders, SettingsStack: Nothing });
const Root = stackOf({ DrawerStack: Home, AuthStack: Nothing });

interface Route {
  name: string;
  params?: object;
  state?: { routes: readonly Route[] };
}
/** Every open route with the order that it shows, those of a nested navigator in brackets. */
const describeRoutes = (routes: readonly Route[] = []): string =>
  routes
    .map(({ name, params, state }) => {
      const order = params && 'orderId' in params ? ` ${params.orderId}` : '';
      return `${name}${order}${state ? ` (${describeRoutes(state.routes)})` : ''}`;
    })
    .join(', ');

test('open routes are returned to with their new parameters, never opened twice', async () => {
  const service = new NavigationService();
  let open = '';
  render(
    <NavigationContainer
      ref={service.setInstance}
      onStateChange={(state) => {
        open = describeRoutes(state?.routes);
      }}
    >
      <Root />
    </NavigationContainer>,
  );
  service.setIsMounted(true);
  const after = async (operate: () => void) => {
    await act(async () => operate());
    return open;
  };
  const openOrder = (orderId: string) =>
    service.navigate('OrderManagementStack', { screen: 'OrderManagementOrderDetails', params: { orderId } });

  const list = 'OrderManagementOrderList';
  expect(await after(() => openOrder('A'))).toBe(
    `DrawerStack (OrderManagementStack (${list}, OrderManagementOrderDetails A))`,
  );
  expect(await after(() => service.navigate('SettingsStack'))).toContain('SettingsStack');
  expect(await after(() => openOrder('B'))).toBe(
    `DrawerStack (OrderManagementStack (${list}, OrderManagementOrderDetails B))`,
  );
  expect(await after(() => service.navigate('OrderManagementStack', { screen: list }))).toBe(
    `DrawerStack (OrderManagementStack (${list}))`,
  );
  expect(await after(() => service.resetNavigation('AuthStack'))).toBe('AuthStack');
  expect(service.getCurrentRouteName()).toBe('AuthStack');
});

describe('without a container', () => {
  beforeEach(() => {
    jest.useFakeTimers();
    appLife.reset();
  });
  afterEach(() => jest.useRealTimers());

  const handle = (): NavigationHandle => ({
    dispatch: jest.fn(),
    getCurrentRoute: () => undefined,
    goBack: jest.fn(),
    navigate: jest.fn(),
    reset: jest.fn(),
  });

  test('a short gap is waited out', async () => {
    const service = new NavigationService();
    const container = handle();
    service.navigateBack();
    await jest.advanceTimersByTimeAsync(70);
    service.setInstance(container);
    service.setIsMounted(true);
    await jest.advanceTimersByTimeAsync(30);
    expect(container.goBack).toHaveBeenCalledTimes(1);
    expect(appLife.ends).toEqual([]);
  });

  test('a container that does not come is a fatal error', async () => {
    new NavigationService().navigate('SettingsStack');
    await jest.advanceTimersByTimeAsync(99);
    expect(appLife.ends).toEqual([]);
    await jest.advanceTimersByTimeAsync(1000);
    expect(appLife.ends).toEqual(['restart']);
  });
});
