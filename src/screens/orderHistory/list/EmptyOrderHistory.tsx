import { NoOrder } from '@/screens/orderManagement/emptyStates/NoOrder';

const ids = $tid.screens.OrderHistory.emptyOrderHistory;

/** Stands in the place of a history that has no order at all. */
export const EmptyOrderHistory = () => (
  <NoOrder intlId={$tk.screens.OrderHistory.noOrders} testID={ids.view} textTestID={ids.title} />
);
