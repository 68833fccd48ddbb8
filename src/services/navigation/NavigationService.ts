import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { makeUuid } from '@/foundation/makeUuid';
import { pause } from '@/foundation/pause';
import { noteNavigation } from '@/platform/touchables/blindTaps';
import type { RouteName } from '@/rdx/navigation/routes';
import { handleJSError } from '@/services/exitApp/crashHandlers';

interface NestedRoute {
  screen: string;
  params?: object;
}

const isNestedRoute = (params: object): params is NestedRoute =>
  'screen' in params && typeof params.screen === 'string';

/** If the parameters name a route of a nested navigator, `pop` makes it return to that route when it is already open. */
const addPop = (params?: object): object | undefined =>
  params && isNestedRoute(params) ? { ...params, params: addPop(params.params), pop: true } : params;

const MAX_ATTEMPTS = 3;
const RETRY_DELAY_MS = 50;

export type NavigationHandle = Pick<
  NavigationContainerRef<ParamListBase>,
  'dispatch' | 'getCurrentRoute' | 'goBack' | 'navigate' | 'reset'
>;

/** Lets code outside of components navigate. The root component passes in the navigation container while it is mounted. */
export class NavigationService {
  private readonly instanceId = makeUuid();
  private instance: NavigationHandle | null = null;
  private isNavigationMounted = false;
  /** True once a container has been set. */
  private isDirty = false;
  /** Failed attempts of all operations since the last success. */
  private attemptsCounter = 0;

  setInstance = (instance: NavigationHandle | null) => {
    this.instance = instance;
    this.isDirty = true;
  };

  setIsMounted(isMounted: boolean) {
    this.isNavigationMounted = isMounted;
    this.isDirty = true;
  }

  navigateBack() {
    this.run({ type: 'goBack' }, (navigation) => navigation.goBack());
  }

  toggleDrawer() {
    this.run({ type: 'toggleDrawer' }, (navigation) => navigation.dispatch({ type: 'TOGGLE_DRAWER' }));
  }

  closeDrawer() {
    this.run({ type: 'closeDrawer' }, (navigation) => navigation.dispatch({ type: 'CLOSE_DRAWER' }));
  }

  /** Waits a moment for the container. If it stays missing, that is reported as a fatal error. */
  async getNavigation(metadata: object = {}): Promise<NavigationHandle> {
    while (!this.isNavigationMounted || !this.instance) {
      this.attemptsCounter += 1;
      if (this.attemptsCounter >= MAX_ATTEMPTS) throw this.reportFailure(metadata);
      await pause(RETRY_DELAY_MS);
    }
    this.attemptsCounter = 0;
    return this.instance;
  }

  getDebugMetadata() {
    return { isNavServiceDirty: this.isDirty, navServiceId: this.instanceId };
  }

  getCurrentRouteName() {
    return this.instance?.getCurrentRoute()?.name ?? null;
  }

  /** The full id of the order whose screen is in front: its card, its cooking times or its help. */
  getCurrentOrderId() {
    const params = this.instance?.getCurrentRoute()?.params;
    return params && 'orderId' in params ? params.orderId : undefined;
  }

  hasInstance() {
    return this.instance !== null;
  }

  isMounted() {
    return this.isNavigationMounted;
  }

  /** If the route is already open, this returns to it with the new parameters instead of opening it twice. */
  navigate(routeName: RouteName, params?: object) {
    this.run({ type: 'navigate', routeName }, (navigation) =>
      navigation.navigate<string>(routeName, addPop(params), { pop: true }),
    );
  }

  /** Makes this the only open route of its navigator. */
  resetNavigation(routeName: RouteName, params?: object) {
    this.run({ type: 'resetNavigation' }, (navigation) =>
      navigation.reset({ index: 0, routes: [{ name: routeName, params }] }),
    );
  }

  private async run(metadata: object, operate: (navigation: NavigationHandle) => void) {
    try {
      const navigation = await this.getNavigation(metadata);
      noteNavigation();
      operate(navigation);
    } catch {
      // A missing container was reported already, and the caller can do nothing about it.
    }
  }

  private reportFailure(metadata: object) {
    const error = new Error('Failed to navigate');
    handleJSError(error, true, {
      isNavigationMounted: this.isNavigationMounted,
      hasNavigationInstance: this.hasInstance(),
      navServiceId: this.instanceId,
      ...metadata,
    });
    return error;
  }
}
