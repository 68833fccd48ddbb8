import type { RouteName } from './routes';

export interface NavigationSliceState {
  isRightDrawerOpen: boolean;
}

export interface NavigationTarget {
  appRoute: RouteName;
  /** `screen` and `params` among them reach a route inside the navigator that `appRoute` mounts. */
  params?: object;
  /** Navigates even while the app is not in the foreground. */
  shouldNotSkipIfInBackground?: boolean;
}
