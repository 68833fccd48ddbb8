/*
 * Renders a bar over the picture with a close button, a handle, and either a hint or the buttons
 * to clear and save. The parent owns the drawing and tells the bar whether there is anything to
 * clear or save. The bar measures its own height and passes it to the drag hook, which needs it
 * for the lower limit. Dragging the handle and pressing arrow keys change the same vertical
 * offset.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getArrowKeyProps } from '@/platform/arrowKeys';
import { touchables } from '@/platform/touchables';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const SPRING = { damping: 50, stiffness: 1000 };

interface Props {
  /**
   * True from the first stroke until the drawing is cleared. It replaces the hint with the two
   * actions.
   */
  isCanvasDirty: boolean;
  clearDrawing(): void;
  saveDrawing(): void;
  onClosePress(): void;
}

/** Moves the toolbar up and down by its handle, so that it can't hide the part of the picture to draw on. */
const useVerticalDrag = (toolbarHeight: number) => {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const offset = useSharedValue(top);
  const start = useSharedValue(top);
  // Keeps the whole bar between the safe area insets. With a height of 800, insets of 40 and 30
  // and a bar of 48, the offset ranges from 40 to 722.
  const limit = (wanted: number) => {
    'worklet';
    return clamp(wanted, top, height - bottom - toolbarHeight);
  };
  const pan = Gesture.Pan()
    .onStart(() => {
      // The stored offset may lie beyond the limits after a rotation. If it is 722 and the limit
      // is now 300, a drag by -20 has to lead to 280. Starting from 722 would give 702, which is
      // limited to 300, and the bar wouldn't move.
      start.value = limit(offset.value);
    })
    .onUpdate(({ translationY }) => {
      offset.value = withSpring(limit(start.value + translationY), SPRING);
    });
  const keys = getArrowKeyProps(({ y }) => {
    // The inner limit brings an outdated offset back into range before the step is added, and the
    // outer one keeps the result there.
    offset.value = limit(limit(offset.value) + y);
  });
  // Limited again, because the device may have been rotated since.
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: limit(offset.value) }] }));
  return { pan, keys, place };
};

/** Floats over the picture. */
export const ScreenshotDrawToolbar = ({ isCanvasDirty, clearDrawing, saveDrawing, onClosePress }: Props) => {
  const { width } = useWindowDimensions();
  // Stays 0 until the first layout, so the lower limit is only exact after that.
  const [height, setHeight] = useState(0);
  // The gesture and the keys go to the handle alone, while the style moves the whole bar.
  const { pan, keys, place } = useVerticalDrag(height);
  return (
    <Animated.View
      style={[styles.bar, { width: width - 24 }, place]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      <touchables.withoutFeedback role="button" aria-label="Close" hitSlop={getHitSlop(12)} onPress={onClosePress}>
        <Icon name="close" size={24} />
      </touchables.withoutFeedback>
      {isCanvasDirty ? (
        <View style={styles.actions}>
          <touchables.dimming role="button" hitSlop={getHitSlop(8)} onPress={clearDrawing}>
            <Text type="BodyMRegular" color={Colors.content.positivePrimary}>
              Clear
            </Text>
          </touchables.dimming>
          <touchables.dimming role="button" style={styles.save} onPress={saveDrawing}>
            <Text type="BodyMAccent" color={Colors.white}>
              SAVE
            </Text>
          </touchables.dimming>
        </View>
      ) : (
        <Text type="BodyMAccent">Swipe to draw</Text>
      )}
      <GestureDetector gesture={pan}>
        <View {...keys}>
          <touchables.withoutFeedback role="button" aria-label="Move the toolbar" hitSlop={getHitSlop(12)}>
            <Icon name="burger" size={24} />
          </touchables.withoutFeedback>
        </View>
      </GestureDetector>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    height: 48,
    borderRadius: 16,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.layer.floor3,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.2)',
  },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  save: {
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: Colors.content.positivePrimary,
  },
});
