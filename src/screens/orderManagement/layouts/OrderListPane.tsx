import { useSelector } from 'react-redux';
import { selectPendingActions, selectVisibleOrders } from '@/rdx/order/selectors';
import { OrderList } from '../orderList/OrderList';
import { OrderListWarningManager } from '../warnings/OrderListWarningManager';

/** The order list of both layouts. It leaves the warnings below it the room that they need. */
export const OrderListPane = ({ selectedOrderId }: { selectedOrderId?: string }) => (
  <>
    <OrderList
      orders={useSelector(selectVisibleOrders)}
      selectedOrderId={selectedOrderId}
      pendingActions={useSelector(selectPendingActions)}
    />
    <OrderListWarningManager />
  </>
);
