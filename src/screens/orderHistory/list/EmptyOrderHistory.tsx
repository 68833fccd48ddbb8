import { NoOrder } from '@/screens/orderManagement/emptyStates/NoOrder';

const ids = $tid.screens.OrderHistory.emptyOrderHistory;

export const EmptyOrderHistory = () => (
  <NoOrder intlId={$tk.screens.OrderHistory.noOrders} testID={ids.view} textTestID={ids.title} />
);
