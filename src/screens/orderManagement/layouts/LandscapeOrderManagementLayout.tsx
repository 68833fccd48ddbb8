import { useCallback, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import { webCSS } from '@/platform/webCSS';
import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { animationSettings, COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { OrderDetails } from '@/screens/orderManagement/orderDetails/OrderDetails';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderListPane } from './OrderListPane';
import { useSelectedOrderId } from './useSelectedOrderId';

/** Moves the whole row: the cooking times slide in on the right, and the order list slides out on the left. */
const useCookingTimePanel = () => {
  const [translateX] = useState(() => new Animated.Value(0));
  const [isOpen, setIsOpen] = useState(false);

  const slide = useCallback(
    (willBeOpen: boolean) => {
      const toValue = willBeOpen ? -COOKING_TIME_PANEL_WIDTH : 0;
      Animated.spring(translateX, { ...animationSettings, toValue }).start();
      setIsOpen(willBeOpen);
    },
    [translateX],
  );
  const slideLeft = useCallback(() => slide(true), [slide]);
  const slideRight = useCallback(() => slide(false), [slide]);

  return { translateX, isOpen, slideLeft, slideRight };
};

const ids = $tid.layout.Landscape;

/** The list beside the selected order. The cooking times are off screen, beyond the right edge, until they slide in. */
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
