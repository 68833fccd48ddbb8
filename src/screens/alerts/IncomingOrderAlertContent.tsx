import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import { formatCountdown } from '@/foundation/time/formatting';
import { selectOrdersWithMatchingStates } from '@/rdx/order/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { FontFaces } from '@/uikit/tokens/FontFaces';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

const UPDATE_INTERVAL_IN_MS = 200;

/** The seconds until a Unix time. Each tick reads the clock, so that late ticks don't slow the countdown. */
const useSecondsLeft = (target = 0) => {
  const [secondsLeft, setSecondsLeft] = useState(0);
  useEffect(() => {
    const update = () => setSecondsLeft(Math.max(0, target - TarvAdjustedDate.nowSeconds()));
    update();
    const timer = setInterval(update, UPDATE_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [target]);
  return secondsLeft;
};

const WAITING: ExtendedProviderOrderState[] = ['waiting_confirmation'];
const texts = $tk.screens.IncmingOrderAlert;

/** The number of orders to accept, and when the next one will be rejected. Scheduled orders are not urgent: no countdown. */
const useWaitingOrders = () => {
  const orders = useSelectorWithArgs(selectOrdersWithMatchingStates, WAITING);
  const immediate = orders.filter(({ dispatch_type }) => dispatch_type !== 'scheduled');
  const expiries = immediate.flatMap((order) => order.expected_timestamp_when_waiting_confirmation_expires || []);
  return {
    count: orders.length,
    hasOnlyScheduledOrders: orders.length > 0 && immediate.length === 0,
    nextRejection: expiries.length > 0 ? Math.min(...expiries) : undefined,
  };
};

export const IncomingOrderAlertContent = () => {
  const { count, hasOnlyScheduledOrders, nextRejection } = useWaitingOrders();
  const timeLeft = formatCountdown(useSecondsLeft(nextRejection));
  const color = StaticDarkColors.content.primary;
  return (
    <View style={styles.column}>
      <View style={styles.disc}>
        <Text style={styles.count} color={StaticDarkColors.content.actionPrimaryInverted}>
          {count}
        </Text>
      </View>
      <Text
        type="HeadingM"
        intlId={hasOnlyScheduledOrders ? texts.unacceptedScheduledOrders : texts.unacceptedOrders}
        intlValues={{ count }}
        color={color}
        style={styles.text}
      />
      {!hasOnlyScheduledOrders && (
        <Text
          type="BodyLRegular"
          intlId={count > 1 ? texts.nextOrderWillBeRejectedIn : texts.thisOrderWillBeRejectedIn}
          intlValues={{ timeLeft }}
          color={color}
          style={styles.text}
        />
      )}
      <View style={styles.chip}>
        <Text type="BodyCompactLAccent" intlId={texts.viewOrders} color={color} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { width: 312, alignItems: 'center', gap: 16 },
  disc: {
    width: 240,
    height: 240,
    borderRadius: 120,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: StaticDarkColors.bg.neutralPrimary,
  },
  count: { fontFamily: FontFaces['Inter-Black'], fontSize: 144, lineHeight: 176 },
  text: { textAlign: 'center' },
  chip: {
    marginTop: 16,
    paddingHorizontal: 32,
    paddingVertical: 16,
    borderRadius: 32,
    backgroundColor: StaticDarkColors.bgActive.neutralSecondary,
  },
});
