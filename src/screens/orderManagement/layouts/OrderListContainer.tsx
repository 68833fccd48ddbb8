import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectPendingActions, selectVisibleOrders } from '@/rdx/order/selectors';
import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderList } from '../orderList/OrderList';
import { OrderListWarningManager } from '../warnings/OrderListWarningManager';

/** The order list as a screen of its own. */
export const OrderListContainer = () => {
  const orders = useSelector(selectVisibleOrders);
  const pendingActions = useSelector(selectPendingActions);
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <StatusBarContainer />
      <View style={styles.list}>
        <OrderList orders={orders} pendingActions={pendingActions} />
        <OrderListWarningManager />
      </View>
    </>
  );
};

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: StaticDarkColors.layer.floor1 } });
