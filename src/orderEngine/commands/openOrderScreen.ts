import { navigateAction } from '@/rdx/navigation/actions';
import type { OrderManagementNavigation } from '@/rdx/navigation/routes';

type OrderScreen = keyof typeof OrderManagementNavigation.Routes;

/** Leads to one of the screens that show orders. */
export const openOrderScreen = (screen: OrderScreen, params?: object) =>
  navigateAction({ appRoute: 'OrderManagementStack', params: params ? { screen, params } : { screen } });
