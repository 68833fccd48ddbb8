import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectOrderFromHistoryById } from '@/rdx/orderHistory/selectors';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { GenericSpinnerScreen } from '@/screens/generic/GenericSpinnerScreen';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { useNavigateBackWhen } from '@/screens/generic/useNavigateBackWhen';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { OrderHistoryDetails } from '@/screens/orderHistory/details/OrderHistoryDetails';
import { getClientName } from '@/screens/orderHistory/labels/pastOrders';
import { EmptyOrderHistory } from '@/screens/orderHistory/list/EmptyOrderHistory';
import { OrderHistoryList } from '@/screens/orderHistory/list/OrderHistoryList';
import { Text } from '@/uikit/Text/Text';
import { HistoryTitle } from './HistoryTitle';
import type { OrderHistoryParamList } from './OrderHistoryParamList';
import { useOrderHistory } from './useOrderHistory';

const ids = $tid.screens.OrderHistory;

/** The past orders of one provider. Loaded orders stay visible when a request fails. */
export const PortraitOrderHistoryListScreen = () => {
  const { sections, hasFailed, isOpening, hasOrders, initialize } = useOrderHistory();
  if (isOpening) return <GenericSpinnerScreen navProps={{ titleComponent: HistoryTitle }} spinnerSize={48} />;
  return (
    <SafeAreaWrapper testID={ids.view}>
      <PortraitNav
        intlTitle={$tk.screens.OrderHistory.title}
        backBtnTestID={$tid.navigation.orderHistoryBackBtn}
        titleTestID={$tid.navigation.landscapeOrderHistory.title}
      />
      <View style={styles.body} testID={ids.list.view}>
        {hasFailed && (
          <View style={styles.error}>
            <ErrorWithRestartButton
              type="error"
              intlIdTitle={$tk.errors.OrderHistory.fetching}
              onRetryPress={initialize}
            />
          </View>
        )}
        {hasOrders || hasFailed ? <OrderHistoryList orderHistoryDaySections={sections} /> : <EmptyOrderHistory />}
      </View>
    </SafeAreaWrapper>
  );
};

const useOrderOfRoute = () => {
  const { orderId } = useRoute<RouteProp<OrderHistoryParamList, 'OrderHistoryOrderDetails'>>().params;
  return useSelectorWithArgs(selectOrderFromHistoryById, orderId);
};

const Title = () => {
  const intl = useIntl();
  const order = useOrderOfRoute();
  return (
    order && (
      <Text type="BodyLAccent" ellipsizeMode="tail" testID={ids.details.title}>
        {`${getClientName(order, intl)}, #${order.order_reference_id}`}
      </Text>
    )
  );
};

/**
 * One past order as a screen of its own. When the order is no longer loaded, e.g. after the device was rotated, the
 * screen returns to the list.
 */
export const OrderHistoryDetailsScreen = () => {
  const order = useOrderOfRoute();
  useNavigateBackWhen(!order);
  if (!order) return null;
  return (
    <SafeAreaWrapper testID={ids.details.view}>
      <PortraitNav titleComponent={Title} backBtnTestID={ids.details.backBtn} />
      <OrderHistoryDetails orderId={order.order_id} testID={ids.details.order} />
    </SafeAreaWrapper>
  );
};

const styles = StyleSheet.create({
  body: { flex: 1 },
  error: { padding: 24 },
});
