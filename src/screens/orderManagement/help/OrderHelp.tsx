import type { RouteProp } from '@react-navigation/native';
import { selectOrderById } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { useNavigateBack } from '@/screens/generic/useNavigateBack';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useModalRef } from '@/screens/modals/useModalRef';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import type { OrderManagementParamList } from '../layouts/OrderManagementParamList';
import { useHasOrder } from '../layouts/useHasOrder';
import { Rejection } from '../rejection/Rejection';
import { useOrderCommand } from '../useOrderCommand';
import { Help } from './Help';
import { useHelpActions } from './useHelpActions';

interface Props {
  route: RouteProp<OrderManagementParamList, 'OrderManagementOrderHelp'>;
}

const HelpOnOrder = ({ order }: { order: OrderInfo }) => {
  const { isInPendingState, runAction } = useOrderCommand(order.full_order_id);
  const { hidePhoneNumber: _, ...actions } = useHelpActions(order);
  const vatPrefix = useIntlMessage(order.eater.vat_code && $tk.components.OrderCard.vatCode);
  const closeHelpScreen = useNavigateBack();
  const reasonsRef = useModalRef();
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <Help
        {...{ order, isInPendingState, vatPrefix, closeHelpScreen }}
        {...actions}
        onRejectOrder={order.can_be_rejected ? reasonsRef.open : undefined}
      />
      <Rejection form="bottomSheet" {...{ order, reasonsRef, runAction }} />
    </>
  );
};

/** Whom to call about an order, as a screen of its own. */
export const OrderHelp = ({ route }: Props) => {
  const orderId = route.params?.orderId;
  const order = useSelectorWithArgs(selectOrderById, orderId);
  useHasOrder(orderId);
  return order ? <HelpOnOrder order={order} /> : null;
};
