import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { selectOrderStateTransitionError } from '@/rdx/order/selectors';
import type { OrderDisplayText, OrderInfo } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import type { OrderCardProps } from '@/screens/orderManagement/orderCard/OrderCard';
import { useOrderEta } from '@/screens/orderManagement/orderCard/useOrderEta';
import { useSideInset } from '@/screens/orderManagement/orderCard/useSideInset';
import { ErrorSign } from '@/screens/orderManagement/orderRow/ErrorSign';
import { toTextProps } from '@/screens/orderManagement/orderRow/toTextProps';
import { useOrderCommand } from '@/screens/orderManagement/useOrderCommand';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderCardActions } from './OrderCardActions';

const ids = $tid.components.OrderCard.Footer;

/** Writes "Today" in lower case, for use within a sentence. A date such as "Jul 8" keeps its capital. */
const writeWithinSentence = (day: string) => (/\d/.test(day) ? day : day.charAt(0).toLowerCase() + day.slice(1));

/** When the order will be picked up, or has to be delivered. */
const OrderCardInfo = ({ order }: { order: OrderInfo }) => {
  const { value, color, day } = useOrderEta(order);
  const info = value ? order.show_info_eta : undefined;
  if (!info && !order.scheduled_order) return null;
  return (
    <View style={styles.line} testID={ids.view}>
      {info && (
        <Text
          type="HeadingXS"
          intlId={info.text_intl_id}
          intlValues={{ client: info.client_name }}
          style={styles.text}
          testID={ids.InfoETA.text}
        />
      )}
      {info && !info.should_hide_eta_value && (
        <>
          {day !== '' && (
            <Text type="HeadingXS" color={color} testID={ids.InfoETA.scheduledDate}>
              {` ${writeWithinSentence(day)}`}
            </Text>
          )}
          <Text
            type="HeadingXS"
            color={color}
            intlId={info.value_intl_id}
            intlValues={{ value }}
            testID={ids.InfoETA.etaText}
          />
        </>
      )}
    </View>
  );
};

/** What staff should know before they hand the order over. */
const OrderCardWarnings = memo(function OrderCardWarnings({ warnings }: { warnings: OrderDisplayText[] }) {
  if (warnings.length === 0) return null;
  return (
    <View style={styles.notes} testID={ids.warningView}>
      {warnings.map((warning, index) => (
        <Text key={index} type="BodyMRegular" {...toTextProps(warning)} style={styles.note} testID={ids.warningInfo} />
      ))}
    </View>
  );
});

interface Props
  extends Pick<
    OrderCardProps,
    'order' | 'slideLeft' | 'isDelayPanelOpened' | 'openHelpScreen' | 'openRejectOrderScreen'
  > {
  isNextStepNew: boolean;
}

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

/** The footer of the card: when the order is due, warnings, and the buttons. */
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
  notes: { alignItems: 'center', marginTop: 4 },
  note: { textAlign: 'center' },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
