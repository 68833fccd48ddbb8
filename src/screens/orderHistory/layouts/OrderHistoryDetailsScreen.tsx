import { type RouteProp, useRoute } from '@react-navigation/native';
import { Symbols } from '@/foundation/texts/Symbols';
import { useIntl } from '@/foundation/translations/useIntl';
import { getTableFromEaterInfo } from '@/orderEngine/orderParts';
import { selectOrderFromHistoryById } from '@/rdx/orderHistory/selectors';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { useLeaveWhen } from '@/screens/generic/useLeaveWhen';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { OrderHistoryDetails } from '../details/OrderHistoryDetails';
import type { OrderHistoryParamList } from './OrderHistoryParamList';

const ids = $tid.screens.OrderHistory.details;

const useOrderOfRoute = () => {
  const { orderId } = useRoute<RouteProp<OrderHistoryParamList, 'OrderHistoryOrderDetails'>>().params;
  return useSelectorWithArgs(selectOrderFromHistoryById, orderId);
};

const useName = ({ delivery_type, eater }: HistoricOrder) => {
  const intl = useIntl();
  if (delivery_type !== 'dine_in') return eater.partial_name || Symbols.empty;
  return eater.dine_in_info ? getTableFromEaterInfo(eater.dine_in_info, intl) : '';
};

const TitleOf = ({ order }: { order: HistoricOrder }) => (
  <Text type="BodyLAccent" ellipsizeMode="tail" testID={ids.title}>
    {`${useName(order)}, #${order.order_reference_id}`}
  </Text>
);

const Title = () => {
  const order = useOrderOfRoute();
  return order ? <TitleOf order={order} /> : null;
};

/**
 * One past order as a screen of its own. When the history that had it is gone, as after a turn of the device, the screen
 * makes way for the list.
 */
export const OrderHistoryDetailsScreen = () => {
  const order = useOrderOfRoute();
  useLeaveWhen(!order);
  if (!order) return null;
  return (
    <SafeAreaWrapper testID={ids.view}>
      <PortraitNav titleComponent={Title} backBtnTestID={ids.backBtn} />
      <OrderHistoryDetails orderId={order.order_id} testID={ids.order} />
    </SafeAreaWrapper>
  );
};
