/*
 * Lets its children be dragged around the window by touch or moved with the arrow keys, and still
 * be pressed like a button. The position lives in two shared values that the gesture, the keys and
 * the imperative handle write to, and an animated style turns them into a translation. The gesture
 * and the keys first pass the wanted position through the same limits. The parent hears of a
 * position when a drag ends or a key step was made, not during the drag.
 */
import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, useWindowDimensions, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { getArrowKeyProps } from '@/platform/arrowKeys';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { ICON_SIZE } from './useBubblePosition';

interface Position {
  x: number;
  y: number;
}

interface DraggableHandle {
  /** Moves it immediately, without an animation. */
  updatePosition(position: Partial<Position>): void;
  getPosition(): Position;
}

interface DraggableProps extends Omit<TouchableProps, 'ref' | 'style'>, Partial<Position> {
  onPanGestureEventEnd?(position: Position): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<DraggableHandle>;
}

/** Minimum distance between a dragged bubble and the status bar. */
const SHADOW_OFFSET = 10;
const SPRING_ANIMATION_CONFIG = { damping: 50, stiffness: 300, mass: 0.1 };

/** Can be pressed, and dragged over the whole window. Dragging runs on the UI thread; the JS thread only handles its end. */
export const Draggable = (props: DraggableProps) => {
  const { children, x: firstX = 0, y: firstY = 0, disabled = false, style, ref, ...rest } = props;
  const { onPress, onPanGestureEventEnd, ...touchableProps } = rest;
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // The props only seed the shared values, so a later change of x or y doesn't move a mounted
  // bubble.
  const x = useSharedValue(firstX);
  const y = useSharedValue(firstY);
  const start = useSharedValue({ x: firstX, y: firstY });
  const wasDragged = useSharedValue(false);

  useImperativeHandle(ref, () => ({
    // An axis that is left out keeps its value, and 0 counts as a position.
    updatePosition(position) {
      x.value = position.x ?? x.value;
      y.value = position.y ?? y.value;
    },
    getPosition: () => ({ x: x.value, y: y.value }),
  }));

  // Keeps the whole icon inside the window: at a width of 400, x ends at 400 - 48 = 352, so a
  // wanted 390 becomes 352.
  const findTarget = (wanted: Position) => {
    'worklet';
    return {
      x: Math.floor(clamp(wanted.x, 0, width - ICON_SIZE)),
      y: Math.floor(clamp(wanted.y, top + SHADOW_OFFSET, height - ICON_SIZE - bottom)),
    };
  };
  const end = (position: Position) => onPanGestureEventEnd?.(position);

  const pan = Gesture.Pan()
    .enabled(!disabled)
    .onBegin(() => {
      // Runs at touch down, before the movement counts as a drag, so each touch starts out as a
      // press.
      wasDragged.value = false;
    })
    .onStart(() => {
      wasDragged.value = true;
      // Translations are counted from the start of the gesture. Adding them to the current
      // position instead would count the same movement repeatedly.
      start.value = { x: x.value, y: y.value };
    })
    .onUpdate(({ translationX, translationY }) => {
      const target = findTarget({ x: start.value.x + translationX, y: start.value.y + translationY });
      x.value = withSpring(target.x, SPRING_ANIMATION_CONFIG);
      y.value = withSpring(target.y, SPRING_ANIMATION_CONFIG);
    })
    .onEnd(() => {
      // The callback belongs to the JS thread, so this worklet can't call it directly.
      scheduleOnRN(end, { x: x.value, y: y.value });
    });
  // Browsers send a click at the end of a drag.
  const press = () => {
    // Swallows the click that follows a drag. The reset below lets the next press through even if
    // no touch precedes it, as with a keyboard.
    if (!wasDragged.value) onPress?.();
    wasDragged.value = false;
  };
  const keys = getArrowKeyProps((step) => {
    if (disabled) return;
    const target = findTarget({ x: x.value + step.x, y: y.value + step.y });
    x.value = target.x;
    y.value = target.y;
    // Each step is reported at once, because keys have no gesture end.
    end(target);
  });
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: x.value }, { translateY: y.value }] }));

  return (
    <GestureDetector gesture={pan}>
      <Animated.View {...keys} style={[style, place]}>
        <touchables.withoutFeedback role="button" {...touchableProps} disabled={disabled} onPress={press}>
          {children}
        </touchables.withoutFeedback>
      </Animated.View>
    </GestureDetector>
  );
};
