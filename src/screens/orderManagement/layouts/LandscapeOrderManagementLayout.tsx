import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import { webCSS } from '@/platform/webCSS';
import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderDetails } from '../orderDetails/OrderDetails';
import { OrderListPane } from './OrderListPane';
import { useCookingTimePanel } from './useCookingTimePanel';
import { useSelectedOrderId } from './useSelectedOrderId';

const ids = $tid.layout.Landscape;

/** The list and the selected order side by side. The cooking times wait beyond the right edge. */
export const LandscapeOrderManagementLayout = () => {
  const orderId = useSelectedOrderId();
  const { translateX, isOpen, slideLeft, slideRight } = useCookingTimePanel();

  useEffect(() => {
    if (!orderId) slideRight();
  }, [orderId, slideRight]);

  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <StatusBarContainer />
      <View style={[styles.window, webCSS({ overflow: 'clip' })]} testID={ids.container}>
        <Animated.View style={[styles.row, { transform: [{ translateX }] }]}>
          <FocusArea isOpen={!isOpen} style={styles.listPane} testID={ids.orderListContainer}>
            <OrderListPane selectedOrderId={orderId} />
          </FocusArea>
          <OrderDetails orderId={orderId} slideLeft={slideLeft} slideRight={slideRight} isDelayPanelOpened={isOpen} />
        </Animated.View>
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden', backgroundColor: StaticDarkColors.layer.floor1 },
  row: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: -COOKING_TIME_PANEL_WIDTH,
    flexDirection: 'row',
    alignItems: 'flex-start',
  },
  listPane: { width: 360, height: '100%', backgroundColor: StaticDarkColors.layer.floor1 },
});
