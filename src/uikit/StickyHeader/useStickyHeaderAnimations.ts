import { useState } from 'react';
import { type SharedValue, useAnimatedReaction, useDerivedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { STICKY_HEADER_HEIGHT } from '@/uikit/NavigationButtons/headerSizes';

/** Far above the screen. Directly behind the header, a strip could be visible until its height is known. */
const HIDDEN_Y = -10_000;
const CONTENT_TRAVEL = 8;

/** Moves the content of a part of the header into place, while `presence` goes from 0 to 1. */
const useContentAnimation = (presence: SharedValue<number>) => ({
  contentY: useDerivedValue(() => (presence.value - 1) * CONTENT_TRAVEL),
  contentOpacity: useDerivedValue(() => presence.value),
});

/** Lets a strip of the given height slide out from behind the part above it. */
function useHidableComponentAnimation(presence: SharedValue<number>, visibleY: SharedValue<number>, height: number) {
  const containerY = useDerivedValue(() =>
    presence.value > 0 ? visibleY.value - (1 - presence.value) * height : HIDDEN_Y,
  );
  return { containerY, ...useContentAnimation(presence) };
}

/** Evaluates the condition on the UI thread. The component only renders again when the result changes. */
export function useUICondition(condition: () => boolean): boolean {
  const [isTrue, setIsTrue] = useState(false);
  useAnimatedReaction(condition, (now, before) => {
    if (now !== before) scheduleOnRN(setIsTrue, now);
  });
  return isTrue;
}

/** How the header reacts to scrolling. A pivot point is the scroll offset from which a part of the header is visible. */
export interface StickyHeaderScrolling {
  /** How far the screen has been scrolled. */
  scrollY: SharedValue<number>;
  /** While false, the header looks as if the screen wasn't scrolled. */
  isScrollActive?: boolean;
  animation?: 'opacityAnimation' | 'slideDownAnimation';
  pivotPoint?: number;
  pivotShadowPoint?: number;
  hasNoShadow?: boolean;
  bottomComponentPivotPoint?: number;
  hidableComponentPivotPoint?: number;
  /** While false, the hidable strip stays hidden at any scroll offset. */
  isHidableComponentActive?: boolean;
}

interface Options extends StickyHeaderScrolling {
  headerHeight: number;
  bottomComponentHeight: number;
  hidableComponentHeight: number;
}

/** Animates from 0 to 1 when the scroll offset reaches the point, and back when it falls below. */
function usePresence({ scrollY, isScrollActive = true }: Options, point: number, isWanted = true) {
  const isReached = useDerivedValue(() => isWanted && (isScrollActive ? scrollY.value : 0) >= point);
  return useDerivedValue(() => withTiming(isReached.value ? 1 : 0, { duration: 300 }));
}

/** The positions and opacities of the header's parts. They are updated on the UI thread. */
export function useStickyHeaderAnimations(options: Options) {
  const { animation, hasNoShadow = false, headerHeight, bottomComponentHeight, hidableComponentHeight } = options;
  const { pivotPoint = STICKY_HEADER_HEIGHT, pivotShadowPoint = pivotPoint } = options;
  const { bottomComponentPivotPoint = pivotPoint, hidableComponentPivotPoint = pivotPoint } = options;
  const isSliding = animation === 'slideDownAnimation';

  // The strips are hidden behind the header, so it appears before them and disappears after them.
  const whole = usePresence(options, pivotPoint);
  const header = useDerivedValue(() => Math.min(2 * whole.value, 1));
  const strips = useDerivedValue(() => Math.max(2 * whole.value - 1, 0));
  const reachedBottom = usePresence(options, bottomComponentPivotPoint);
  const reachedHidable = usePresence(options, hidableComponentPivotPoint, options.isHidableComponentActive);
  const reachedShadow = usePresence(options, pivotShadowPoint, !hasNoShadow);
  const bottom = useDerivedValue(() => Math.min(reachedBottom.value, strips.value));
  const hidable = useDerivedValue(() => Math.min(reachedHidable.value, strips.value));

  const headerEnd = useDerivedValue(() => headerHeight);
  const bottomEnd = useDerivedValue(() => headerHeight + bottom.value * bottomComponentHeight);
  const bottomStrip = useHidableComponentAnimation(bottom, headerEnd, bottomComponentHeight);
  const hidableStrip = useHidableComponentAnimation(hidable, bottomEnd, hidableComponentHeight);
  const containerY = useDerivedValue(() => (isSliding ? (header.value - 1) * headerHeight : 0));
  return {
    pivotPoint,
    containerY,
    backgroundOpacity: useDerivedValue(() => (isSliding ? 1 : header.value)),
    ...useContentAnimation(header),
    shadowY: useDerivedValue(() => containerY.value + bottomEnd.value + hidable.value * hidableComponentHeight),
    shadowOpacity: useDerivedValue(() => reachedShadow.value * header.value),
    visibleBottomComponentY: headerHeight,
    bottomContainerY: bottomStrip.containerY,
    bottomComponentContentY: bottomStrip.contentY,
    bottomComponentContentOpacity: bottomStrip.contentOpacity,
    visibleHidableComponentY: bottomEnd,
    bottomHidableContainerY: hidableStrip.containerY,
    bottomHidableContainerContentY: hidableStrip.contentY,
    bottomHidableContainerContentOpacity: hidableStrip.contentOpacity,
    iconButtonShadowOpacity: useDerivedValue(() => 1 - header.value),
  };
}
