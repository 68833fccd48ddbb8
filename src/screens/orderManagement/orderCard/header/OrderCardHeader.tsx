import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { useIntl } from '@/foundation/translations/useIntl';
import { getColorFromType } from '@/orderEngine/colors';
import { getTableFromTableInfo, hasOrderCourierInfo, hasOrderEaterInfo } from '@/orderEngine/orderParts';
import { touchables } from '@/platform/touchables';
import type { OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectActivePrinter, selectIsPrintingEnabledInSettings } from '@/rdx/printer/slice';
import { PrintButton } from '@/screens/orderManagement/orderCard/PrintButton';
import { useCourierLabel } from '@/screens/orderManagement/orderRow/useCourierLabel';
import { useKitchenLabel } from '@/screens/orderManagement/orderRow/useKitchenLabel';
import { Text } from '@/uikit/Text/Text';
import { CardHeaderSubsection } from './CardHeaderSubsection';

/** Whose order it is: a client, or a table in the restaurant. */
const ClientSection = ({ order }: { order: OrderInfo }) => {
  const intl = useIntl();
  const { eater, dine_in_table_info: tableInfo } = order;
  const common = {
    caption: { intlId: $tk.components.OrderCard.order, intlValues: { id: order.order_reference_id } },
    testID: $tid.components.OrderCard.Header.client,
  };
  if (!hasOrderEaterInfo(order)) {
    if (!tableInfo?.table_number) return null;
    return <CardHeaderSubsection {...common} body={{ text: getTableFromTableInfo(tableInfo, intl) }} />;
  }
  const vatPrefix = intl.formatMessage({ id: $tk.components.OrderCard.vatCode });
  const vatCode = eater.vat_code && { text: `${vatPrefix}: ${eater.vat_code.text}` };
  return <CardHeaderSubsection {...common} body={eater.partial_name} addition={vatCode} additionPlace="below" />;
};

const caption = { intlId: $tk.components.OrderCard.courier };

const CourierSection = ({ order }: { order: OrderInfo }) => {
  const { partialName, ETA } = useCourierLabel(order.full_order_id, order.courier);
  return (
    <CardHeaderSubsection
      caption={caption}
      body={partialName}
      addition={ETA.intl_props && ETA}
      additionPlace="inside"
      testID={$tid.components.OrderCard.Header.courier}
    />
  );
};

interface Props {
  order: OrderInfo;
  openHelpScreen(): void;
}

interface HelpAreaProps extends PropsWithChildren {
  onPress(): void;
  style: StyleProp<ViewStyle>;
}

const { Header } = $tid.components.OrderCard;
const Touchable = touchables.dimming;

/** The client and the courier are pressable: help has their phone numbers. */
const HelpArea = (props: HelpAreaProps) => <Touchable role="button" {...props} />;

const FailReason = ({ reason }: { reason: NonNullable<OrderInfo['fail_reason']> }) => (
  <CardHeaderSubsection body={reason} color={getColorFromType(reason.highlight?.color, false)} testID={Header.failed} />
);

const LandscapePrintButton = ({ orderId }: { orderId: string }) => {
  const isPrintingEnabled = useSelector(selectIsPrintingEnabledInSettings);
  const hasPrinter = useSelector(selectActivePrinter) !== undefined;
  return isPrintingEnabled && hasPrinter && <PrintButton orderId={orderId} theme="dark" />;
};

/** The client or table, and the courier or the reason why the order failed. */
export const OrderCardHeader = ({ order, openHelpScreen }: Props) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const kitchen = useKitchenLabel(order);
  const { fail_reason } = order;
  const layout = isLandscape ? landscape : portrait;
  const hasCourier = hasOrderCourierInfo(order);
  return (
    <View style={layout.header} testID={Header.view}>
      {kitchen !== undefined && (
        <Text type="BodyLAccent" testID={$tid.components.DarkKitchen.OrderCard.Header.kitchenName}>
          {kitchen}
        </Text>
      )}
      <View style={[styles.row, kitchen === undefined && layout.firstRow]}>
        <HelpArea onPress={openHelpScreen} style={layout.client}>
          <ClientSection order={order} />
        </HelpArea>
        {fail_reason && (hasCourier || isLandscape) && (
          <View style={layout.courier}>
            <FailReason reason={fail_reason} />
          </View>
        )}
        {!fail_reason && hasCourier && (
          <HelpArea onPress={openHelpScreen} style={layout.courier}>
            <CourierSection order={order} />
          </HelpArea>
        )}
        {isLandscape && <LandscapePrintButton orderId={order.full_order_id} />}
      </View>
    </View>
  );
};

const landscape = StyleSheet.create({
  header: { paddingTop: 18, paddingBottom: 24, paddingHorizontal: 40 },
  firstRow: { marginTop: 8 },
  client: { flex: 1, marginRight: 40 },
  courier: { flex: 2, marginRight: 24 },
});

const portrait = StyleSheet.create({
  header: { padding: 24 },
  firstRow: { marginTop: 0 },
  client: { flex: 1, marginRight: 24 },
  courier: { flex: 1 },
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 2 },
});
