import type { RouteProp } from '@react-navigation/native';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { OrderDetails } from '../orderDetails/OrderDetails';
import type { OrderManagementParamList } from './OrderManagementParamList';
import { useHasOrder } from './useHasOrder';

interface Props {
  route: RouteProp<OrderManagementParamList, 'OrderManagementOrderDetails'>;
}

/** One order as a screen of its own. */
export const OrderDetailsScreen = ({ route }: Props) => {
  const orderId = route.params?.orderId;
  if (!useHasOrder(orderId)) return null;
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <OrderDetails orderId={orderId} isDelayPanelOpened={false} />
    </>
  );
};
