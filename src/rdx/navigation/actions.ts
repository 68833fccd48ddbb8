import { createAction } from '@reduxjs/toolkit';
import type { OrderManagementNavigation } from './routes';
import type { NavigationTarget } from './types';

export const NavigationActionTypes = {
  NAVIGATE: '@navigation/NAVIGATE',
  RESET: '@navigation/RESET',
  NAVIGATE_BACK: '@navigation/NAVIGATE_BACK',
  OPEN_RIGHT_DRAWER: '@navigation/OPEN_RIGHT_DRAWER',
  CLOSE_RIGHT_DRAWER: '@navigation/CLOSE_RIGHT_DRAWER',
} as const;

export const navigateAction = createAction<NavigationTarget>(NavigationActionTypes.NAVIGATE);
/** Leads to one of the screens that show orders. */
export const openOrderScreen = (screen: keyof typeof OrderManagementNavigation.Routes, params?: object) =>
  navigateAction({ appRoute: 'OrderManagementStack', params: params ? { screen, params } : { screen } });
/** Leaves nothing in the navigator but the given route. */
export const resetNavigationAction = createAction<NavigationTarget>(NavigationActionTypes.RESET);
export const navigateBackAction = createAction(NavigationActionTypes.NAVIGATE_BACK);
export const openRightDrawerAction = createAction(NavigationActionTypes.OPEN_RIGHT_DRAWER);
export const closeRightDrawerAction = createAction(NavigationActionTypes.CLOSE_RIGHT_DRAWER);
