import { useCallback, useEffect } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import ringingBell from '@/assets/animations/ringingBell.json';
import warningTriangle from '@/assets/animations/warningTriangle.json';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LottieAnimation } from '@/platform/lottie/contract';
import { touchables } from '@/platform/touchables';
import type { RootState } from '@/rdx/allReducers';
import { useFlags } from '@/rdx/flags/slice';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { hideOrderAlertAction } from '@/rdx/order/actions';
import { selectVisibleOrderAlertType } from '@/rdx/order/selectors';
import type { OrderAlertType } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { selectIsWebappVisible } from '@/rdx/webappGateway/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { AnimatedImage } from '@/uikit/AnimatedImage/AnimatedImage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import { FullScreenModal } from './FullScreenModal';
import { IncomingOrderAlertContent } from './IncomingOrderAlertContent';

interface OrderAlertLook {
  testID: string;
  titleIntlId: MessageId;
  animation: LottieAnimation;
  backgroundColor: string;
}

const orderAlertLooks: Record<OrderAlertType, OrderAlertLook> = {
  incomingOrder: {
    testID: 'screens.IncomingOrderModal',
    titleIntlId: $tk.screens.IncmingOrderAlert.title,
    animation: ringingBell,
    backgroundColor: Colors.bg.actionPrimary,
  },
  failedOrder: {
    testID: 'screens.FailedOrderModal',
    titleIntlId: $tk.screens.FailedOrderAlert.title,
    animation: warningTriangle,
    backgroundColor: Colors.bg.dangerPrimary,
  },
  scheduledOrder: {
    testID: 'screens.ScheduledOrderModal',
    titleIntlId: $tk.screens.ScheduledOrderAlert.title,
    animation: ringingBell,
    backgroundColor: Colors.bg.promoPrimary,
  },
};

/** Size of the picture, as a share of the window's shorter side. */
const PICTURE_SHARE = 0.6;

/** An animation and a title, big enough to be recognised from across the kitchen. */
const OrderAlertAnnouncement = ({ testID, animation, titleIntlId }: OrderAlertLook) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const { width, height } = useWindowDimensions();
  const side = PICTURE_SHARE * Math.min(width, height);
  return (
    <>
      <View style={{ width: side, height: side }}>
        <AnimatedImage source={animation} />
      </View>
      <Text
        intlId={titleIntlId}
        testID={getExtendedTestID(testID, 'title')}
        color={Colors.static.content.keyLight}
        style={[styles.title, isLandscape ? styles.titleInLandscape : styles.titleInPortrait]}
      />
    </>
  );
};

/** A tap stops the ring and opens the order. Over the support screen it only dismisses the alert. */
const useDismiss = () => {
  const { appLog, navigation } = useAppServices();
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  return useCallback(() => {
    const alertType = selectVisibleOrderAlertType(getState());
    if (!alertType) appLog.tappedOrderAlertWithoutOrderAlertType();
    // Staff may have left the support screen open below another screen, which doesn't count.
    const isSupportInFront =
      selectIsWebappVisible(getState()) &&
      navigation.getCurrentRouteName() === HomeStackNavigation.Routes.AuthCustomerSupport;
    dispatch(
      hideOrderAlertAction({
        alertType: alertType ?? 'incomingOrder',
        timestamp: TarvAdjustedDate.now(),
        isManual: true,
        shouldNavigate: !isSupportInFront,
      }),
    );
    dispatch(notifyUserActivityAction());
  }, [appLog, dispatch, getState, navigation]);
};

/** Covers the whole window with an order alert until staff tap it. */
export const OrderAlertModal = () => {
  const alertType = useSelector(selectVisibleOrderAlertType);
  const { enable_incoming_orders_alert_with_countdown: hasCountdown } = useFlags();
  const { width, height } = useWindowDimensions();
  const dismiss = useDismiss();
  const look = alertType && orderAlertLooks[alertType];
  const backgroundColor = look?.backgroundColor ?? Colors.transparent;
  const isCountdown = hasCountdown && alertType === 'incomingOrder';
  // An on-screen keyboard that somebody left open would cover half of the alert, and then of the order.
  useEffect(() => {
    if (alertType) Keyboard.dismiss();
  }, [alertType]);
  return (
    <FullScreenModal
      visible={Boolean(look)}
      backgroundColor={backgroundColor}
      statusBarStyle="light-content"
      onCancel={dismiss}
    >
      <touchables.dimming
        role="button"
        reactsToBlindTaps
        testID={look?.testID}
        style={{ width, height }}
        onPress={dismiss}
      >
        <View style={[styles.content, { backgroundColor }]}>
          {look && (isCountdown ? <IncomingOrderAlertContent /> : <OrderAlertAnnouncement {...look} />)}
        </View>
      </touchables.dimming>
    </FullScreenModal>
  );
};

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center', paddingHorizontal: 12, fontFamily: FontTypes.HeadingXL.fontFamily },
  titleInLandscape: { fontSize: 96, lineHeight: 112 },
  titleInPortrait: { fontSize: 48, lineHeight: 60 },
});
