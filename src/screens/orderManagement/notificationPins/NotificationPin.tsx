import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import type { OrderNotificationPinType } from '@/rdx/order/types';
import { AnimatedImage } from '@/uikit/AnimatedImage/AnimatedImage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { TextColors } from '@/uikit/tokens/TextColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { pulseAnimation } from './pulseAnimation';

interface Props {
  type: OrderNotificationPinType;
  count: number;
  onPress(type: OrderNotificationPinType): void;
  testID?: string;
}

const animations = {
  UNACCEPTED: pulseAnimation('#2B8559', '#0D3635'),
  START_PREPARING: pulseAnimation(TextColors.purple500, TextColors.purple900),
  FAILED: pulseAnimation(TextColors.red500, '#DB052A'),
};

/** For those who cannot see the colour. */
const labels: Record<OrderNotificationPinType, MessageId> = {
  UNACCEPTED: $tk.screens.IncmingOrderAlert.unacceptedOrders,
  START_PREPARING: $tk.screens.ScheduledOrderAlert.title,
  FAILED: $tk.screens.FailedOrderAlert.title,
};

const Touchable = touchables.dimming;

/** A pulsing number of orders that want something of staff. */
export const NotificationPin = memo(function NotificationPin({ type, count, onPress, testID }: Props) {
  const label = useIntlMessage(labels[type], { count });
  return (
    <Touchable
      role="button"
      aria-label={`${count} ${label}`}
      onPress={() => onPress(type)}
      style={styles.pin}
      testID={testID}
    >
      <AnimatedImage source={animations[type]} style={StyleSheet.absoluteFill} />
      <Text type={count < 100 ? 'Heading2XL' : 'HeadingM'} color={Colors.static.content.keyLight} style={styles.count}>
        {count}
      </Text>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  pin: {
    width: 64,
    height: 64,
    borderRadius: 40,
    marginTop: 16,
    marginRight: 24,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    // New orders have the colour of their pin, and may lie below it.
    boxShadow: `0 0 0 4px ${StaticDarkColors.layer.floor1}`,
  },
  count: { fontWeight: '700' },
});
