import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { cleanupStoreAction } from '@/rdx/system/slice';
import type { OrderManagementNavigation, RouteName } from './routes';

interface NavigationSliceState {
  isRightDrawerOpen: boolean;
}

export interface NavigationTarget {
  appRoute: RouteName;
  /** `screen` and `params` among them reach a route inside the navigator that `appRoute` mounts. */
  params?: object;
  /** Navigates even while the app is not in the foreground. */
  shouldNotSkipIfInBackground?: boolean;
}

export const NavigationActionTypes = {
  NAVIGATE: '@navigation/NAVIGATE',
  RESET: '@navigation/RESET',
  NAVIGATE_BACK: '@navigation/NAVIGATE_BACK',
  OPEN_RIGHT_DRAWER: '@navigation/OPEN_RIGHT_DRAWER',
  CLOSE_RIGHT_DRAWER: '@navigation/CLOSE_RIGHT_DRAWER',
} as const;

export const navigateAction = createAction<NavigationTarget>(NavigationActionTypes.NAVIGATE);
/** Opens one of the screens that show orders. */
export const openOrderScreen = (screen: keyof typeof OrderManagementNavigation.Routes, params?: object) =>
  navigateAction({ appRoute: 'OrderManagementStack', params: params ? { screen, params } : { screen } });
/** Removes all routes from the navigator except the given one. */
export const resetNavigationAction = createAction<NavigationTarget>(NavigationActionTypes.RESET);
export const navigateBackAction = createAction(NavigationActionTypes.NAVIGATE_BACK);
export const openRightDrawerAction = createAction(NavigationActionTypes.OPEN_RIGHT_DRAWER);
export const closeRightDrawerAction = createAction(NavigationActionTypes.CLOSE_RIGHT_DRAWER);

const initialState: NavigationSliceState = { isRightDrawerOpen: false };

export const navigationReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(openRightDrawerAction, (state) => {
      state.isRightDrawerOpen = true;
    })
    .addCase(closeRightDrawerAction, (state) => {
      state.isRightDrawerOpen = false;
    })
    .addCase(cleanupStoreAction, () => initialState),
);

export const selectIsRightDrawerOpen = ({ navigation }: RootState) => navigation.isRightDrawerOpen;
