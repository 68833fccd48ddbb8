import type { Action } from '@reduxjs/toolkit';
import { filter, ignoreElements, tap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectAppState } from '@/rdx/system/slice';
import type { AppServices } from '@/services/AppServices';
import { type NavigationTarget, navigateAction, navigateBackAction, resetNavigationAction } from './slice';

type NavigationAction = Action<string> & { payload?: NavigationTarget };

/** False while the app is in the background, or has no navigation tree. The skipped action is logged. */
const canNavigate = (action: NavigationAction, state: RootState, { navigation, appLog }: AppServices) => {
  const appState = selectAppState(state);
  const isAllowed = appState === 'active' || action.payload?.shouldNotSkipIfInBackground;
  if (navigation.isMounted() && isAllowed) return true;
  appLog.navigationPrevented(
    {
      isAppStateNotActive: appState !== 'active',
      hasNavigationRefInstance: navigation.hasInstance(),
      isNavigationMounted: navigation.isMounted(),
      appState,
      ...navigation.getDebugMetadata(),
    },
    action.payload?.appRoute ?? action.type,
  );
  return false;
};

export const handleNavigationBackEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(navigateBackAction),
    filter((action) => canNavigate(action, state$.value, services)),
    tap(() => services.navigation.navigateBack()),
    ignoreElements(),
  );

export const handleResetNavigationEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(resetNavigationAction),
    filter((action) => canNavigate(action, state$.value, services)),
    tap(({ payload }) => services.navigation.resetNavigation(payload.appRoute, payload.params)),
    ignoreElements(),
  );

export const handleNavigationEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(navigateAction),
    filter((action) => canNavigate(action, state$.value, services)),
    tap(({ payload }) => services.navigation.navigate(payload.appRoute, payload.params)),
    ignoreElements(),
  );

export const navigationEpics = combineEpics(handleNavigationBackEpic, handleResetNavigationEpic, handleNavigationEpic);
