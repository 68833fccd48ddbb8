import type { RootState } from '@/rdx/allReducers';

export const selectIsNavigatingToOrderDetails = ({ orderHistory }: RootState) =>
  orderHistory.navigateToOrderDetailsRequestState === 'waiting';
