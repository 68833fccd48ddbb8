import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { selectOrderStateTransitionError } from '@/rdx/order/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { ErrorSign } from '../../orderRow/ErrorSign';
import { useOrderCommand } from '../../useOrderCommand';
import type { OrderCardProps } from '../OrderCard';
import { useSideInset } from '../useSideInset';
import { OrderCardActions } from './OrderCardActions';
import { OrderCardInfo } from './OrderCardInfo';
import { OrderCardWarnings } from './OrderCardWarnings';

type Props = Pick<
  OrderCardProps,
  'order' | 'slideLeft' | 'isDelayPanelOpened' | 'openHelpScreen' | 'openRejectOrderScreen'
>;

const ids = $tid.components.OrderCard.Footer;
const { promoPrimary } = Colors.content;

const ScheduledLabel = () => (
  <View style={styles.scheduled}>
    <Icon name="clock-filled" size={24} color={promoPrimary} testID={ids.scheduledIcon} />
    <Text
      type="BodyMRegular"
      color={promoPrimary}
      intlId={$tk.components.OrderCard.infoETA.scheduledOrderLabel}
      testID={ids.scheduledInfo}
    />
  </View>
);

const ErrorNotice = () => (
  <View style={styles.error} role="alert">
    <ErrorSign width={22} height={20} />
    <Text type="BodyMRegular" intlId={$tk.errors.StateTransition.orderCardErrorMessage} style={styles.errorText} />
  </View>
);

/** The foot of the card: when the order is due, what to mind, and the buttons. */
export const OrderCardFooter = memo(function OrderCardFooter(props: Props) {
  const { order } = props;
  const { isInPendingState, runAction } = useOrderCommand(order.full_order_id);
  const hasTexts = order.show_info_eta || order.scheduled_order || order.additional_notes.length > 0;
  const error = useSelectorWithArgs(selectOrderStateTransitionError, order.full_order_id);
  return (
    <View style={[styles.footer, useSideInset()]}>
      <View style={hasTexts && styles.texts}>
        <OrderCardInfo order={order} />
        {order.scheduled_order && <ScheduledLabel />}
        <OrderCardWarnings warnings={order.additional_notes} />
      </View>
      {error && <ErrorNotice />}
      <OrderCardActions
        {...props}
        isInPendingState={isInPendingState}
        orderStateTransitionError={error}
        onActionButtonPress={runAction}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  footer: { paddingTop: 16, paddingBottom: 24 },
  texts: { marginBottom: 24 },
  scheduled: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 5, marginTop: 4 },
  error: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 5,
    marginTop: 4,
    marginBottom: 24,
  },
  errorText: { flexShrink: 1 },
});
