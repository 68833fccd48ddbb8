import { useCallback, useEffect } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { touchables } from '@/platform/touchables';
import type { RootState } from '@/rdx/allReducers';
import { useFlags } from '@/rdx/flags/slice';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { hideOrderAlertAction } from '@/rdx/order/actions';
import { selectVisibleOrderAlertType } from '@/rdx/order/selectors';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { selectIsWebappVisible } from '@/rdx/webappGateway/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { Colors } from '@/uikit/tokens/Colors';
import { FullScreenModal } from './FullScreenModal';
import { IncomingOrderAlertContent } from './IncomingOrderAlertContent';
import { OrderAlertAnnouncement } from './OrderAlertAnnouncement';
import { orderAlertLooks } from './orderAlertLooks';

/** One tap stops the ring and opens the order; over the support screen it only takes the alert away. */
const useDismiss = () => {
  const { appLog, navigation } = useAppServices();
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  return useCallback(() => {
    const alertType = selectVisibleOrderAlertType(getState());
    if (!alertType) appLog.tappedOrderAlertWithoutOrderAlertType();
    // A support screen that lies under another page holds nobody.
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

/** Announces an order event over the whole window until somebody taps it. */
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
    <FullScreenModal visible={Boolean(look)} backgroundColor={backgroundColor} statusBarStyle="light-content">
      <touchables.dimming role="button" testID={look?.testID} style={{ width, height }} onPress={dismiss}>
        <View style={[styles.content, { backgroundColor }]}>
          {look && (isCountdown ? <IncomingOrderAlertContent /> : <OrderAlertAnnouncement {...look} />)}
        </View>
      </touchables.dimming>
    </FullScreenModal>
  );
};

const styles = StyleSheet.create({ content: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
