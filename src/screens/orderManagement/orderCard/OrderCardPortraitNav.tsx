import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectOrderById } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { selectActivePrinter, selectIsPrintingEnabledInSettings } from '@/rdx/printer/slice';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { PrintButton } from './PrintButton';
import { useOrderEta } from './useOrderEta';

interface Props {
  order: OrderInfo;
  shouldHideETA?: boolean;
}

const ids = $tid.components.OrderCard.NavBar;

const HeaderEta = ({ order }: { order: OrderInfo }) => {
  const { value, color, day } = useOrderEta(order);
  return (
    <View style={styles.eta}>
      {day !== '' && (
        <Text type="HeadingXS" color={color} testID={ids.headerScheduledDate}>
          {day}
        </Text>
      )}
      <Text
        type="BodyLAccent"
        color={color}
        intlId={order.header_eta?.value_intl_id}
        intlValues={{ value }}
        testID={ids.headerEta}
      />
    </View>
  );
};

// The navigation bar takes component types. They are memoised, because React remounts the content when its type changes.

const useTitle = (orderId: string) =>
  useMemo(
    () =>
      function OrderTitle() {
        const order = useSelectorWithArgs(selectOrderById, orderId);
        return order?.header_eta ? <HeaderEta order={order} /> : null;
      },
    [orderId],
  );

const usePrintButton = (orderId: string) =>
  useMemo(
    () =>
      function OrderPrintButton() {
        const hasPrinter = useSelector(selectActivePrinter) !== undefined;
        return <PrintButton orderId={orderId} disabled={!hasPrinter} />;
      },
    [orderId],
  );

/** The navigation bar of an order in portrait: back button, time left and print button. */
export const OrderCardPortraitNav = memo(function OrderCardPortraitNav({ order, shouldHideETA = false }: Props) {
  const isPrintingEnabled = useSelector(selectIsPrintingEnabledInSettings);
  const title = useTitle(order.full_order_id);
  const printButton = usePrintButton(order.full_order_id);
  return (
    <PortraitNav
      backBtnTestID={$tid.navigation.orderBackBtn}
      titleComponent={shouldHideETA ? undefined : title}
      rightButtonComponent={isPrintingEnabled ? printButton : undefined}
    />
  );
});

const styles = StyleSheet.create({ eta: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' } });
