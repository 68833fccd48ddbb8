import type { RouteProp } from '@react-navigation/native';
import { selectOrderById } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useModalRef } from '@/screens/modals/useModalRef';
import type { OrderManagementParamList } from '../layouts/OrderManagementParamList';
import { useHasOrder } from '../layouts/useHasOrder';
import { Rejection } from '../rejection/Rejection';
import { Help } from './Help';

interface Props {
  route: RouteProp<OrderManagementParamList, 'OrderManagementOrderHelp'>;
}

const HelpOnOrder = ({ order }: { order: OrderInfo }) => {
  const reasonsRef = useModalRef();
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <Help order={order} onRejectOrder={reasonsRef.open} />
      <Rejection form="bottomSheet" order={order} reasonsRef={reasonsRef} />
    </>
  );
};

/** Help as a screen of its own, in portrait. */
export const OrderHelp = ({ route }: Props) => {
  const orderId = route.params?.orderId;
  const order = useSelectorWithArgs(selectOrderById, orderId);
  useHasOrder(orderId);
  return order ? <HelpOnOrder order={order} /> : null;
};
