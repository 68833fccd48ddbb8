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
/** Lists the open routes with the ids of their orders, and nested routes in brackets. */
const describeRoutes = (routes: readonly Route[] = []): string =>
  routes
    .map(({ name, params, state }) => {
      const order = params && 'orderId' in params ? ` ${params.orderId}` : '';
      return `${name}${order}${state ? ` (${describeRoutes(state.routes)})` : ''}`;
    })
    .join(', ');

test('navigating to an open route returns to it with the new parameters', async () => {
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
  expect(service.getCurrentOrderId()).toBe('B');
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

  test('operations wait a moment for the container', async () => {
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

  test('a container that stays missing is a fatal error', async () => {
    new NavigationService().navigate('SettingsStack');
    await jest.advanceTimersByTimeAsync(99);
    expect(appLife.ends).toEqual([]);
    await jest.advanceTimersByTimeAsync(1000);
    expect(appLife.ends).toEqual(['restart']);
  });
});
