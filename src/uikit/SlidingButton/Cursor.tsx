import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedProps,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { Path, Svg } from '@/platform/drawing';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { ElevationStyles } from '@/uikit/tokens/ElevationStyles';
import { type KitColor, useDynamicColor } from '@/uikit/UIKitProvider/UIKitProvider';
import { interpolateSvgMorphPath, type MorphStage } from './morph';
import { type CursorGestureOptions, useCursorGesture } from './useCursorGesture';

export const slidingButtonTestIDs = {
  SlidingButton: {
    animatedButtonView: 'uikit.testID.SlidingButton.animatedButtonView',
    cursorAnimatedView: 'uikit.testID.SlidingButton.cursorAnimatedView',
  },
};

const AnimatedPath = Animated.createAnimatedComponent(Path);

interface CursorIconProps {
  stages: readonly MorphStage[];
  progress: SharedValue<number>;
  color: string;
}

/** The arrow that turns into a check mark. */
const CursorIcon = ({ stages, progress, color }: CursorIconProps) => {
  const animatedProps = useAnimatedProps(() => ({ d: interpolateSvgMorphPath(stages, progress.value) }));
  return (
    <Svg
      width={24}
      height={24}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <AnimatedPath d={interpolateSvgMorphPath(stages, 0)} animatedProps={animatedProps} />
    </Svg>
  );
};

export const BUTTON_HEIGHT = 56;
export const CURSOR_SIZE = 48;
export const CURSOR_SPACING = 4;

/** Extends the touch area of the cursor. */
const REACH = 12;

type DragOptions = Omit<CursorGestureOptions, 'svgMorphProgress' | 'isLocked' | 'restingX'>;

interface CursorProps extends DragOptions {
  morphStages: readonly MorphStage[];
  buttonWidth: number;
  marginHorizontal: number;
  disabled: boolean;
  isLoading: boolean;
  /** Colour of the icon beyond the trigger point, and of the spinner. */
  activeColor: string;
  iconColor: string;
  backgroundColor: KitColor;
}

/** Moves the cursor to its resting position. After a confirmation, that is always the middle. */
function useRestingPosition({ translateX, hasTriggered, maximumX }: DragOptions, restingX: number) {
  useEffect(() => {
    // Runs on the UI thread, where a reset just before this is already applied. Here, the old value could still be read.
    scheduleOnUI(() => {
      'worklet';
      translateX.value = withTiming(hasTriggered.value ? maximumX / 2 : restingX, { duration: 300 });
    });
  }, [restingX, maximumX, translateX, hasTriggered]);
}

/** The part of the sliding button that is dragged. */
export function Cursor({ morphStages, buttonWidth, marginHorizontal, disabled, isLoading, ...props }: CursorProps) {
  const { activeColor, iconColor, backgroundColor, ...dragOptions } = props;
  const { translateX, hasTriggered, triggerPoint } = dragOptions;
  const svgMorphProgress = useSharedValue(0);
  const [isInteractive, setIsInteractive] = useState(true);
  const [isPastTriggerPoint, setIsPastTriggerPoint] = useState(false);

  useAnimatedReaction(
    () => hasTriggered.value,
    (isConfirmed, wasConfirmed) => {
      if (isConfirmed === (wasConfirmed ?? false)) return;
      if (!isConfirmed) svgMorphProgress.value = withTiming(0, { duration: 200 });
      scheduleOnRN(setIsInteractive, !isConfirmed);
    },
  );
  useAnimatedReaction(
    () => hasTriggered.value || translateX.value > triggerPoint,
    (isPast, wasPast) => {
      if (isPast !== (wasPast ?? false)) scheduleOnRN(setIsPastTriggerPoint, isPast);
    },
  );
  // While loading, the cursor is in the middle, even if it was being dragged when the loading began.
  const restingX = isLoading ? dragOptions.maximumX / 2 : 0;
  useRestingPosition(dragOptions, restingX);

  const isLocked = disabled || isLoading || !isInteractive;
  const gesture = useCursorGesture({ ...dragOptions, svgMorphProgress, isLocked, restingX });
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: translateX.value }] }));
  const color = useDynamicColor(backgroundColor);
  // The touch area covers the whole track and the margin before it.
  const startX = REACH + marginHorizontal;
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View style={[styles.touchArea, { left: CURSOR_SPACING - startX, width: startX + buttonWidth }]}>
        <Animated.View
          testID={slidingButtonTestIDs.SlidingButton.cursorAnimatedView}
          style={[styles.cursor, { left: startX, backgroundColor: color }, !disabled && ElevationStyles.medium, place]}
        >
          {isLoading ? (
            <Spinner size={20} color={activeColor} />
          ) : (
            <CursorIcon
              stages={morphStages}
              progress={svgMorphProgress}
              color={isPastTriggerPoint ? activeColor : iconColor}
            />
          )}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  touchArea: { position: 'absolute', top: CURSOR_SPACING - REACH, height: CURSOR_SIZE + 2 * REACH },
  cursor: {
    position: 'absolute',
    top: REACH,
    width: CURSOR_SIZE,
    height: CURSOR_SIZE,
    borderRadius: CURSOR_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
