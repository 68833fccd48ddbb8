import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { Circle, Path, Svg } from '@/platform/drawing';
import { selectCookingTimeFeedbackInfo, selectShouldShowCookingTimeFeedbackOverlay } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderCardPortraitNav } from './OrderCardPortraitNav';

const RED = '#EB4755';

const DispleasedFace = () => (
  <Svg viewBox="0 0 148 148" width={156} height={156} fill="none" stroke={RED} strokeWidth={8} strokeLinecap="round">
    <Circle cx={74} cy={74} r={66} />
    <Path d="M40 46l18 8M108 46l-18 8M48 108c6-12 15-18 26-18s20 6 26 18" />
    <Circle cx={52} cy={66} r={3} fill={RED} />
    <Circle cx={96} cy={66} r={3} fill={RED} />
  </Svg>
);

interface Feedback {
  /** False when the order was ready too early. */
  isLate: boolean;
  minutes: number;
}

/** The feedback that is due on this order's cooking time. Differences of less than half a minute are ignored. */
export const useDueFeedback = (orderId?: string): Feedback | null => {
  const isDue = useSelectorWithArgs(selectShouldShowCookingTimeFeedbackOverlay, orderId);
  const info = useSelector(selectCookingTimeFeedbackInfo);
  const minutes = info ? convertSecondsToMinutes(info.orderDiffSeconds) : 0;
  return isDue && info && minutes !== 0 ? { isLate: info.isOrderLate ?? false, minutes } : null;
};

interface Props extends Feedback {
  order: OrderInfo;
  onConfirm(): void;
}

const texts = $tk.screens.OrderFeedbackInfo;
const ids = $tid.screens.OrderFeedbackInfo;

/** Tells staff that an order was ready much too early or too late, and why that matters. */
export const OrderCookingTimeFeedbackOverlay = ({ order, isLate, minutes, onConfirm }: Props) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const layout = isLandscape ? landscape : portrait;
  return (
    <View style={styles.overlay} testID={ids.view}>
      {!isLandscape && <OrderCardPortraitNav order={order} shouldHideETA />}
      <View style={layout.body}>
        <View style={layout.message}>
          <View style={styles.illustration}>
            <DispleasedFace />
          </View>
          <Text
            type="HeadingS"
            color={Colors.content.dangerSecondary}
            intlId={isLate ? texts.lateTitleV2 : texts.earlyTitleV2}
            intlValues={{ minutes: String(minutes) }}
            style={styles.title}
            testID={ids.title}
          />
          <Text
            type="BodyMRegular"
            intlId={isLate ? texts.lateDescription : texts.earlyDescription}
            style={[styles.description, layout.description]}
            testID={ids.description}
          />
        </View>
        <Button
          intlId={texts.confirmationTitleV2}
          onPress={onConfirm}
          style={layout.button}
          testID={ids.confirmationBtn}
        />
      </View>
    </View>
  );
};

const landscape = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', marginHorizontal: 132 },
  message: { alignItems: 'center' },
  description: { width: 360 },
  button: { width: '100%', maxWidth: 312 },
});

const portrait = StyleSheet.create({
  body: { flex: 1, margin: 24 },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  description: {},
  button: {},
});

const styles = StyleSheet.create({
  overlay: { flex: 1 },
  illustration: { margin: 10, marginBottom: 32 },
  title: { textAlign: 'center', marginBottom: 4 },
  description: { textAlign: 'center', marginBottom: 24 },
});
