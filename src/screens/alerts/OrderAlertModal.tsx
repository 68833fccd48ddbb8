import { useCallback } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { touchables } from '@/platform/touchables';
import type { RootState } from '@/rdx/allReducers';
import { hideOrderAlertAction } from '@/rdx/order/actions';
import { selectVisibleOrderAlertType } from '@/rdx/order/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { selectIsWebappVisible } from '@/rdx/webappGateway/selectors';
import { useAppServices } from '@/screens/appFrame/AppServicesContext';
import { getExtendedTestID } from '@/uikit/getExtendedTestID';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import { FullScreenModal } from './FullScreenModal';
import { orderAlertLooks } from './orderAlertLooks';

/** One tap stops the ring and opens the order; over the support screen it only takes the alert away. */
const useDismiss = () => {
  const { appLog } = useAppServices();
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  return useCallback(() => {
    const alertType = selectVisibleOrderAlertType(getState());
    if (!alertType) appLog.tappedOrderAlertWithoutOrderAlertType();
    dispatch(
      hideOrderAlertAction({
        alertType: alertType ?? 'incomingOrder',
        timestamp: TarvAdjustedDate.now(),
        isManual: true,
        shouldNavigate: !selectIsWebappVisible(getState()),
      }),
    );
    dispatch(notifyUserActivityAction());
  }, [appLog, dispatch, getState]);
};

/** Rings for an order that nobody has seen. */
export const OrderAlertModal = () => {
  const alertType = useSelector(selectVisibleOrderAlertType);
  const isLandscape = useIsAppContentOrientationLandscape();
  const { width, height } = useWindowDimensions();
  const dismiss = useDismiss();
  const look = alertType && orderAlertLooks[alertType];
  const backgroundColor = look?.backgroundColor ?? Colors.transparent;
  return (
    <FullScreenModal visible={Boolean(look)} backgroundColor={backgroundColor} statusBarStyle="light-content">
      <touchables.dimming testID={look?.testID} style={{ width, height }} onPress={dismiss}>
        <View style={[styles.content, { backgroundColor }]}>
          {look && (
            <Text
              intlId={look.titleIntlId}
              testID={getExtendedTestID(look.testID, 'title')}
              color={Colors.static.content.keyLight}
              style={[styles.title, isLandscape ? styles.titleInLandscape : styles.titleInPortrait]}
            />
          )}
        </View>
      </touchables.dimming>
    </FullScreenModal>
  );
};

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center', fontFamily: FontTypes.HeadingXL.fontFamily },
  titleInLandscape: { fontSize: 96, lineHeight: 112 },
  titleInPortrait: { fontSize: 56, lineHeight: 68 },
});
