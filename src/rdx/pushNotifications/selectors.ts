import type { RootState } from '@/rdx/allReducers';

export const selectIsBrazeAuthenticated = ({ pushNotifications }: RootState) => pushNotifications.isBrazeAuthenticated;
