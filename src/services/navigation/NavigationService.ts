import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { makeUuid } from '@/foundation/makeUuid';
import { pause } from '@/foundation/pause';
import type { RouteName } from '@/rdx/navigation/routes';
import { handleJSError } from '@/services/exitApp/crashHandlers';

interface NestedRoute {
  screen: string;
  params?: object;
}

const isNestedRoute = (params: object): params is NestedRoute =>
  'screen' in params && typeof params.screen === 'string';

/** Parameters that name a route in a nested navigator make it return to that route, too, if it is open there. */
const returningToRoutes = (params?: object): object | undefined =>
  params && isNestedRoute(params) ? { ...params, params: returningToRoutes(params.params), pop: true } : params;

const MOST_ATTEMPTS = 3;
const RETRY_MILLIS = 50;

/** What is used of the navigation container. */
export type NavigationHandle = Pick<
  NavigationContainerRef<ParamListBase>,
  'dispatch' | 'getCurrentRoute' | 'goBack' | 'navigate' | 'reset'
>;

/** The way to the navigation container for all that is not on screen. The container is handed in while it exists. */
export class NavigationService {
  private readonly instanceId = makeUuid();
  private instance: NavigationHandle | null = null;
  private isNavigationMounted = false;
  /** The container attached itself at least once. */
  private isDirty = false;
  /** Failed attempts since the last successful one, of all operations together. */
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

  /** Gives the container, waiting for it a moment. When it does not come, that is reported as fatal. */
  async getNavigation(metadata: object = {}): Promise<NavigationHandle> {
    while (!this.isNavigationMounted || !this.instance) {
      this.attemptsCounter += 1;
      if (this.attemptsCounter >= MOST_ATTEMPTS) throw this.reportFailure(metadata);
      await pause(RETRY_MILLIS);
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

  hasInstance() {
    return this.instance !== null;
  }

  isMounted() {
    return this.isNavigationMounted;
  }

  /** A route that is open already is returned to, with the new parameters; there is never a second copy of it. */
  navigate(routeName: RouteName, params?: object) {
    this.run({ type: 'navigate', routeName }, (navigation) =>
      navigation.navigate<string>(routeName, returningToRoutes(params), { pop: true }),
    );
  }

  /** Leaves nothing but this route in the navigator that knows it. */
  resetNavigation(routeName: RouteName, params?: object) {
    this.run({ type: 'resetNavigation' }, (navigation) =>
      navigation.reset({ index: 0, routes: [{ name: routeName, params }] }),
    );
  }

  private async run(metadata: object, operate: (navigation: NavigationHandle) => void) {
    try {
      operate(await this.getNavigation(metadata));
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
