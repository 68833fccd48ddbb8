import { useIsFocused } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { selectPendingActions, selectVisibleOrders } from '@/rdx/order/selectors';
import { OrderList } from '../orderList/OrderList';
import { OrderListWarningManager } from '../warnings/OrderListWarningManager';

/** The order list with the warnings below it, as both layouts show it. */
export const OrderListPane = ({ selectedOrderId }: { selectedOrderId?: string }) => (
  <>
    <OrderList
      orders={useSelector(selectVisibleOrders)}
      selectedOrderId={selectedOrderId}
      isInView={useIsFocused()}
      pendingActions={useSelector(selectPendingActions)}
    />
    <OrderListWarningManager />
  </>
);
