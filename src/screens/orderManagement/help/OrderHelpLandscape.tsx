import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import type { OrderInfo } from '@/rdx/order/types';
import { animationSettings, COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { Help } from './Help';
import { useHelpActions } from './useHelpActions';

interface OrderHelpLandscapeProps {
  order: OrderInfo;
  /** The panel waits below the order; this is how far it rises over it. */
  screenHeightToFill: number;
  isVisible: boolean;
  onClose(): void;
  /** Absent when the order can no longer be rejected. */
  onRejectOrder?(): void;
  isInPendingState: boolean;
  vatPrefix?: string;
}

/** Whom to call about an order, beside the order list. */
export const OrderHelpLandscape = (props: OrderHelpLandscapeProps) => {
  const { order, screenHeightToFill, isVisible, onClose } = props;
  const [translateY] = useState(() => new Animated.Value(0));
  const { hidePhoneNumber, ...actions } = useHelpActions(order);

  useEffect(() => {
    const toValue = isVisible ? -screenHeightToFill : 0;
    Animated.spring(translateY, { ...animationSettings, toValue }).start();
  }, [translateY, isVisible, screenHeightToFill]);

  useEffect(() => {
    if (isVisible) hidePhoneNumber();
  }, [isVisible, hidePhoneNumber]);

  return (
    <Animated.View style={[styles.panel, styles.besideCookingTimes, { transform: [{ translateY }] }]}>
      <FocusArea isOpen={isVisible} takesFocus onCancel={onClose} style={styles.panel}>
        <Help {...props} {...actions} closeHelpScreen={onClose} />
      </FocusArea>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  panel: { flex: 1 },
  besideCookingTimes: { marginRight: COOKING_TIME_PANEL_WIDTH },
});
