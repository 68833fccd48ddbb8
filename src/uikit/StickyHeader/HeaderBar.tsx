/*
 * Renders the header's bar, which is moved and faded by shared values that its parent owns.
 * Animated styles apply these values without a React render, and only the change between seen and
 * unseen reaches React, where it switches touches and focus.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { FocusArea } from '@/platform/focusArea';
import { Colors } from '../tokens/Colors';
import { useWatched } from './useWatched';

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
  // Follows the content's opacity, not the background's: a bar with a visible background but
  // content at 0 still lets touches through.
  const isSeen = useWatched(() => {
    'worklet';
    return contentOpacity.value > 0;
  });
  const barStyle = useAnimatedStyle(() => ({
    opacity: backgroundOpacity.value,
    transform: [{ translateY: containerY.value }],
  }));
  // The content lies inside the bar, so the effects combine: opacities of 0.5 and 0.5 show it at
  // 0.25, and `contentY` adds to `containerY`.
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

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Colors.layer.floor1 },
});
