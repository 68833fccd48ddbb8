import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import { animationSettings, COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { Help, type HelpProps } from './Help';

interface Props extends HelpProps {
  /** How far the panel slides up, from below the order. */
  screenHeightToFill: number;
  isVisible: boolean;
  onClose(): void;
}

/** Help as a panel that covers the order, beside the order list. */
export const OrderHelpLandscape = ({ screenHeightToFill, isVisible, ...helpProps }: Props) => {
  const [translateY] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const toValue = isVisible ? -screenHeightToFill : 0;
    Animated.spring(translateY, { ...animationSettings, toValue }).start();
  }, [translateY, isVisible, screenHeightToFill]);

  return (
    <Animated.View style={[styles.panel, styles.besideCookingTimes, { transform: [{ translateY }] }]}>
      <FocusArea isOpen={isVisible} takesFocus onCancel={helpProps.onClose} style={styles.panel}>
        {/* The key remounts the help each time it opens, so that the client's number is hidden again. */}
        <Help key={String(isVisible)} {...helpProps} />
      </FocusArea>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  panel: { flex: 1 },
  besideCookingTimes: { marginRight: COOKING_TIME_PANEL_WIDTH },
});
