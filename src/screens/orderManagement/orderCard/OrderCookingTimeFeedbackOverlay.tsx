import { StyleSheet, View } from 'react-native';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import type { OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CookingTimeFeedbackIllustration } from './CookingTimeFeedbackIllustration';
import { OrderCardPortraitNav } from './OrderCardPortraitNav';

interface OrderCookingTimeFeedbackOverlayProps {
  order: OrderInfo;
  isEarly: boolean;
  isLate: boolean;
  /** How far off the preparation was; never negative. */
  diffSeconds: number;
  onConfirm(): void;
}

const texts = $tk.screens.OrderFeedbackInfo;
const ids = $tid.screens.OrderFeedbackInfo;

/** Tells staff that an order was ready much too early or too late, and why that matters. */
export const OrderCookingTimeFeedbackOverlay = (props: OrderCookingTimeFeedbackOverlayProps) => {
  const { order, isEarly, isLate, diffSeconds, onConfirm } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  const minutes = convertSecondsToMinutes(diffSeconds);
  if ((!isEarly && !isLate) || minutes === 0) return null;
  const layout = isLandscape ? landscape : portrait;
  return (
    <View style={styles.overlay} testID={ids.view}>
      {!isLandscape && <OrderCardPortraitNav order={order} shouldHideETA />}
      <View style={layout.body}>
        <View style={layout.message}>
          <View style={styles.illustration}>
            <CookingTimeFeedbackIllustration width={156} height={156} />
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
            intlId={isEarly ? texts.earlyDescription : texts.lateDescription}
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

const styles = StyleSheet.create({
  overlay: { flex: 1 },
  illustration: { margin: 10, marginBottom: 32 },
  title: { textAlign: 'center', marginBottom: 4 },
  description: { textAlign: 'center', marginBottom: 24 },
});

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
