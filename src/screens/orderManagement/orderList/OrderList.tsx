import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getCurrentUpdateVersionForDisplay } from '@/foundation/storage';
import { Symbols } from '@/foundation/texts/Symbols';
import type { RootState } from '@/rdx/allReducers';
import type { OrderInfo } from '@/rdx/order/types';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { useAppDistro } from '@/screens/generic/useAppDistro';
import { NotificationPinStack } from '@/screens/orderManagement/notificationPins/NotificationPinStack';
import { selectOrderNotificationCounts } from '@/screens/orderManagement/notificationPins/selectOrderNotificationCounts';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderRows } from './OrderRows';

/** Shows staff and support which build is running. */
const VersionPanel = memo(function VersionPanel() {
  const { config } = useAppServices();
  const codepush = getCurrentUpdateVersionForDisplay() ?? Symbols.empty;
  return (
    <View style={styles.panel}>
      <Text
        type="BodyXSRegular"
        color={StaticDarkColors.content.secondary}
        style={styles.line}
        intlId={$tk.screens.Home.merchantAppVersionString}
        intlValues={{ version: config.version, codepush, distro: useAppDistro() }}
      />
    </View>
  );
});

const ids = $tid.screens.OrderManagement.OrderEmptyListContainer;

const selectIsAnyPinned = (state: RootState) => Object.keys(selectOrderNotificationCounts(state)).length > 0;

/** New orders stay hidden until staff react to their alert or pin, so the list isn't called empty while there are pins. */
const EmptyOrderList = () => (
  <CenteringContainer testID={ids.view}>
    {!useSelector(selectIsAnyPinned) && (
      <Text
        type="BodyLAccent"
        color={StaticDarkColors.content.secondary}
        intlId={$tk.screens.OrderManagement.emptyList}
        testID={ids.text}
      />
    )}
  </CenteringContainer>
);

export interface OrderListProps {
  /** Sorted for display. */
  orders: readonly OrderInfo[];
  /** Full order id. */
  selectedOrderId?: string;
  /** False while another screen covers the list. */
  isInView: boolean;
  /** How many commands are in flight, by full order id. */
  pendingActions: Readonly<Record<string, number>>;
}

/** The open orders, with the notification pins and the app version. */
export const OrderList = (rows: OrderListProps) => (
  <View style={styles.container} testID={$tid.screens.OrderManagement.OrderListContainer}>
    <View style={styles.container}>
      {rows.orders.length > 0 ? <OrderRows {...rows} /> : <EmptyOrderList />}
      <NotificationPinStack />
    </View>
    <VersionPanel />
  </View>
);

const styles = StyleSheet.create({
  container: { flex: 1 },
  panel: { alignItems: 'center', justifyContent: 'center', padding: 16 },
  line: { lineHeight: 16 },
});
