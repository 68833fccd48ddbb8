import type { PropsWithChildren } from 'react';
import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { FocusArea } from '@/platform/focusArea';
import { GestureRoot } from '@/platform/gestures';
import { Colors } from '@/uikit/tokens/Colors';
import { useWatched } from './useStickyHeaderAnimations';

interface HeaderBarProps extends PropsWithChildren {
  height: number;
  topInset: number;
  containerY: SharedValue<number>;
  backgroundOpacity: SharedValue<number>;
  contentY: SharedValue<number>;
  contentOpacity: SharedValue<number>;
  testID?: string;
}

/** The bar itself, behind the buttons. While it can't be seen, what lies below it can be touched. */
export function HeaderBar({
  height,
  topInset,
  containerY,
  backgroundOpacity,
  contentY,
  contentOpacity,
  ...props
}: HeaderBarProps) {
  const isSeen = useWatched(() => {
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
  /** Where it stands when all of it shows. */
  visibleY: SharedValue<number> | number;
  contentY: SharedValue<number>;
  contentOpacity: SharedValue<number>;
  /** Given when the strip has to be measured. */
  onLayout?(event: LayoutChangeEvent): void;
  testID?: string;
}

/** A strip below the header's bar. Neither the keyboard nor a screen reader gets in before all of it shows. */
export function HeaderStrip({
  containerY,
  visibleY,
  contentY,
  contentOpacity,
  children,
  ...viewProps
}: HeaderStripProps) {
  const isShown = useWatched(() => {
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
  // Of itself it would fill its parent, which is as high as the content.
  gestures: { flex: 0 },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Colors.layer.floor1 },
});
