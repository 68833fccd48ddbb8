import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LottieAnimation } from '@/platform/lottie/contract';
import { touchables } from '@/platform/touchables';
import type { OrderNotificationPinType } from '@/rdx/order/types';
import { AnimatedImage } from '@/uikit/AnimatedImage/AnimatedImage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { parseColor } from '@/uikit/tokens/parseColor';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { TextColors } from '@/uikit/tokens/TextColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

const SIZE = 80;
const FRAMES = 60;

const still = (k: number | number[]) => ({ a: 0, k });
const moving = (from: number[], to: number[]) => ({
  a: 1,
  k: [
    { t: 0, s: from, o: { x: [0.3], y: [0] }, i: { x: [0.7], y: [1] } },
    { t: FRAMES, s: to },
  ],
});

const createDisc = (ind: number, color: string, size: object = still([100, 100]), opacity: object = still(100)) => {
  const [red, green, blue] = parseColor(color) ?? [0, 0, 0];
  const circle = { ty: 'el', d: 1, p: still([0, 0]), s: still([SIZE, SIZE]) };
  const fill = { ty: 'fl', c: still([red / 255, green / 255, blue / 255, 1]), o: still(100), r: 1 };
  const inPlace = { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) };
  const ks = { p: still([SIZE / 2, SIZE / 2]), a: still([0, 0]), r: still(0), s: size, o: opacity };
  const shapes = [{ ty: 'gr', it: [circle, fill, inPlace] }];
  return { ty: 4, ind, ddd: 0, sr: 1, st: 0, ip: 0, op: FRAMES, ks, shapes };
};

/** A disc with a second one on top, which grows from the centre and fades out once a second. */
const pulseAnimation = (baseColor: string, pulseColor: string): LottieAnimation => {
  const pulse = createDisc(1, pulseColor, moving([0, 0], [100, 100]), moving([100], [0]));
  const layers = [pulse, createDisc(2, baseColor)];
  return { v: '5.6.3', nm: 'Pulse', fr: 60, ip: 0, op: FRAMES, w: SIZE, h: SIZE, assets: [], layers };
};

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

/** Says to screen readers what the colour means. */
const labels: Record<OrderNotificationPinType, MessageId> = {
  UNACCEPTED: $tk.screens.IncmingOrderAlert.unacceptedOrders,
  START_PREPARING: $tk.screens.ScheduledOrderAlert.title,
  FAILED: $tk.screens.FailedOrderAlert.title,
};

const Touchable = touchables.dimming;

/** The number of orders that need attention, on a pulsing disc. */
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
      <Text
        type={count < 100 ? 'Heading2XL' : 'HeadingM'}
        color={Colors.static.content.keyLight}
        // The disc has room for two digits.
        maxFontSizeMultiplier={1}
        style={styles.count}
      >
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
    // Separates the pin from rows of new orders below it, which have the same colour.
    boxShadow: `0 0 0 4px ${StaticDarkColors.layer.floor1}`,
  },
  count: { fontWeight: '700' },
});
