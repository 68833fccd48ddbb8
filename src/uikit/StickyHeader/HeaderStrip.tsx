import type { PropsWithChildren } from 'react';
import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { FocusArea } from '@/platform/focusArea';
import { GestureRoot } from '@/platform/gestures';
import { Colors } from '@/uikit/tokens/Colors';
import { useUICondition } from './useStickyHeaderAnimations';

interface HeaderBarProps extends PropsWithChildren {
  height: number;
  topInset: number;
  containerY: SharedValue<number>;
  backgroundOpacity: SharedValue<number>;
  contentY: SharedValue<number>;
  contentOpacity: SharedValue<number>;
  testID?: string;
}

/** The bar behind the header's buttons. While it is invisible, it lets touches through. */
export function HeaderBar({
  height,
  topInset,
  containerY,
  backgroundOpacity,
  contentY,
  contentOpacity,
  ...props
}: HeaderBarProps) {
  const isSeen = useUICondition(() => {
    'worklet';
    return contentOpacity.value > 0;
  });
  const barStyle = useAnimatedStyle(() => ({
    opacity: backgroundOpacity.value,
    transform: [{ translateY: containerY.value }],
  }));
  const contentStyle = useAnimatedStyle(() => ({
    opacity: contentOpacity.value,
    transform: [{ translateY: contentY.value }],
  }));
  return (
    <Animated.View
      testID={props.testID}
      pointerEvents={isSeen ? 'auto' : 'none'}
      style={[styles.bar, { height, paddingTop: topInset }, barStyle]}
    >
      {props.children && (
        <FocusArea isOpen={isSeen}>
          <Animated.View style={contentStyle}>{props.children}</Animated.View>
        </FocusArea>
      )}
    </Animated.View>
  );
}

interface HeaderStripProps extends PropsWithChildren {
  containerY: SharedValue<number>;
  /** The position in which the whole strip is visible. */
  visibleY: SharedValue<number> | number;
  contentY: SharedValue<number>;
  contentOpacity: SharedValue<number>;
  /** Given when the strip has to be measured. */
  onLayout?(event: LayoutChangeEvent): void;
  testID?: string;
}

/** A strip below the header's bar. Keyboard focus and screen readers can only enter when it is completely visible. */
export function HeaderStrip({
  containerY,
  visibleY,
  contentY,
  contentOpacity,
  children,
  ...viewProps
}: HeaderStripProps) {
  const isShown = useUICondition(() => {
    'worklet';
    return containerY.value === (typeof visibleY === 'number' ? visibleY : visibleY.value);
  });
  const containerStyle = useAnimatedStyle(() => ({ transform: [{ translateY: containerY.value }] }));
  const contentStyle = useAnimatedStyle(() => ({
    opacity: contentOpacity.value,
    transform: [{ translateY: contentY.value }],
  }));
  return (
    <Animated.View {...viewProps} style={[styles.strip, containerStyle]}>
      <FocusArea isOpen={isShown}>
        <GestureRoot style={styles.gestures}>
          <Animated.View style={contentStyle}>{children}</Animated.View>
        </GestureRoot>
      </FocusArea>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  strip: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Colors.layer.floor1 },
  // The default is to fill the parent, but here the parent is only as high as the content.
  gestures: { flex: 0 },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Colors.layer.floor1 },
});
