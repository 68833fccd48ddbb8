import { Gesture, type PanGesture, State } from 'react-native-gesture-handler';
import { clamp, type SharedValue, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { triggerHaptics } from '@/platform/haptics';

export interface CursorGestureHandlers {
  /** Called at each release, with whether it confirmed. */
  onGestureEnd?(isConfirmed: boolean): void;
  /** Called after a release that confirmed, when the cursor has reached the middle. */
  onFinalAnimationEnd?(): void;
  /** Called when a touch of the cursor begins, and when it ends. */
  onGestureActivationChange?(isTouched: boolean): void;
}

export interface CursorTravel {
  /** How far the cursor is from its start. */
  translateX: SharedValue<number>;
  /** Whether the last release confirmed. */
  hasTriggered: SharedValue<boolean>;
  maximumX: number;
  /** A release beyond this position confirms. */
  triggerPoint: number;
}

export interface CursorGestureOptions extends CursorGestureHandlers, CursorTravel {
  svgMorphProgress: SharedValue<number>;
  isLocked: boolean;
  /** Where the cursor returns to after a release that doesn't confirm. */
  restingX: number;
  /** A scroll view around the button that may scroll during the drag. */
  scrollViewRef?: Parameters<PanGesture['simultaneousWithExternalGesture']>[0];
}

const NUDGE = { distance: 24, duration: 150 };

/** The gestures by which the cursor is dragged. Their handlers run on the UI thread. */
export function useCursorGesture(options: CursorGestureOptions) {
  const { translateX, hasTriggered, svgMorphProgress, maximumX, triggerPoint, restingX } = options;
  const { onGestureEnd, onFinalAnimationEnd, onGestureActivationChange, isLocked, scrollViewRef } = options;
  const startX = useSharedValue(0);
  const isBeyond = useSharedValue(false);

  const drag = Gesture.Pan()
    .enabled(!isLocked)
    .activeOffsetX([-5, 5])
    .activeOffsetY([-1, 1])
    .failOffsetY([-24, 24])
    .onBegin(() => {
      startX.value = translateX.value;
      isBeyond.value = false;
    })
    .onUpdate(({ translationX }) => {
      // Already confirmed, but the gesture isn't disabled yet.
      if (hasTriggered.value) return;
      const offset = clamp(startX.value + translationX, 0, maximumX);
      const isNowBeyond = offset > triggerPoint;
      if (isNowBeyond && !isBeyond.value) scheduleOnRN(triggerHaptics, 'light');
      isBeyond.value = isNowBeyond;
      svgMorphProgress.value = withTiming(isNowBeyond ? 1 : 0, { duration: 200 });
      translateX.value = offset;
    })
    .onEnd((_, isReleased) => {
      if (hasTriggered.value) return;
      // The system can also cancel the touch, which isn't a release.
      const isConfirmed = isReleased && translateX.value > triggerPoint;
      if (!isConfirmed) svgMorphProgress.value = withTiming(0, { duration: 200 });
      translateX.value = isConfirmed
        ? withTiming(maximumX / 2, { duration: 600 }, (isComplete) => {
            if (isComplete && onFinalAnimationEnd) scheduleOnRN(onFinalAnimationEnd);
          })
        : withTiming(restingX, { duration: 150 });
      hasTriggered.value = isConfirmed;
      if (onGestureEnd) scheduleOnRN(onGestureEnd, isConfirmed);
    })
    .onFinalize(({ state }) => {
      if (state === State.CANCELLED || translateX.value !== 0) return;
      // After a mere tap, a short movement shows the direction.
      scheduleOnRN(triggerHaptics, 'failure');
      const { distance, duration } = NUDGE;
      translateX.value = withSequence(withTiming(distance, { duration }), withTiming(0, { duration }));
    });
  if (scrollViewRef) drag.simultaneousWithExternalGesture(scrollViewRef);

  // Reports touches even while the cursor is locked.
  const touch = Gesture.Manual()
    .onBegin(() => {
      if (onGestureActivationChange) scheduleOnRN(onGestureActivationChange, true);
    })
    .onTouchesUp((_, manager) => manager.fail())
    .onFinalize(() => {
      if (onGestureActivationChange) scheduleOnRN(onGestureActivationChange, false);
    });
  return Gesture.Simultaneous(drag, touch);
}
