import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { getColorFromType } from '@/orderEngine/colors';
import { hasOrderCourierInfo } from '@/orderEngine/orderParts';
import { touchables } from '@/platform/touchables';
import type { OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectActivePrinter, selectIsPrintingEnabledInSettings } from '@/rdx/printer/slice';
import { Text } from '@/uikit/Text/Text';
import { useKitchenLabel } from '../../orderRow/useKitchenLabel';
import { PrintButton } from '../PrintButton';
import { CardHeaderSubsection } from './CardHeaderSubsection';
import { ClientSection } from './ClientSection';
import { CourierSection } from './CourierSection';

interface Props {
  order: OrderInfo;
  openHelpScreen(): void;
  /** Stands before the client's VAT code. */
  vatPrefix?: string;
}

interface HelpAreaProps extends PropsWithChildren {
  onPress(): void;
  style: StyleProp<ViewStyle>;
}

const { Header } = $tid.components.OrderCard;
const Touchable = touchables.dimming;

/** Who looks for the client or the courier may want to call them. */
const HelpArea = (props: HelpAreaProps) => <Touchable role="button" {...props} />;

const FailReason = ({ reason }: { reason: NonNullable<OrderInfo['fail_reason']> }) => (
  <CardHeaderSubsection body={reason} color={getColorFromType(reason.highlight?.color, false)} testID={Header.failed} />
);

const LandscapePrintButton = ({ orderId }: { orderId: string }) => {
  const isPrintingEnabled = useSelector(selectIsPrintingEnabledInSettings);
  const hasPrinter = useSelector(selectActivePrinter) !== undefined;
  return isPrintingEnabled && hasPrinter && <PrintButton orderId={orderId} theme="dark" />;
};

/** Whose order it is, and who takes it away or why nobody does. */
export const OrderCardHeader = ({ order, openHelpScreen, vatPrefix }: Props) => {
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
          <ClientSection order={order} vatPrefix={vatPrefix} />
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

const styles = StyleSheet.create({ row: { flexDirection: 'row', marginTop: 2 } });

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
