import { StyleSheet, View } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';
import { NotificationPinStack } from '../notificationPins/NotificationPinStack';
import { VersionPanel } from '../versionPanel/VersionPanel';
import { EmptyOrderList } from './EmptyOrderList';
import { OrderRows } from './OrderRows';

export interface OrderListProps {
  /** In the order in which they are shown. */
  orders: readonly OrderInfo[];
  /** Full order id. */
  selectedOrderId?: string;
  /** How many commands are in flight, by full order id. */
  pendingActions: Readonly<Record<string, number>>;
}

/** The orders that staff work on, with the pins and the version line that belong to the list. */
export const OrderList = (rows: OrderListProps) => (
  <View style={styles.container} testID={$tid.screens.OrderManagement.OrderListContainer}>
    <View style={styles.container}>
      {rows.orders.length > 0 ? <OrderRows {...rows} /> : <EmptyOrderList />}
      <NotificationPinStack />
    </View>
    <VersionPanel />
  </View>
);

const styles = StyleSheet.create({ container: { flex: 1 } });
