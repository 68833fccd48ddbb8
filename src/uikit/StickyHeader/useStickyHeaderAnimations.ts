import { useState } from 'react';
import { type SharedValue, useAnimatedReaction, useDerivedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { STICKY_HEADER_HEIGHT } from '@/uikit/NavigationButtons/headerSizes';

/** Far above the screen: a strip whose height isn't known yet could look out from behind the header. */
const AWAY = -10_000;
const CONTENT_TRAVEL = 8;

/** Moves what a part of the header holds into its place, while `presence` goes from 0 to 1. */
const useContentAnimation = (presence: SharedValue<number>) => ({
  contentY: useDerivedValue(() => (presence.value - 1) * CONTENT_TRAVEL),
  contentOpacity: useDerivedValue(() => presence.value),
});

/** Lets a strip of the given height slide out from behind what it hangs on. */
function useHidableComponentAnimation(presence: SharedValue<number>, visibleY: SharedValue<number>, height: number) {
  const containerY = useDerivedValue(() =>
    presence.value > 0 ? visibleY.value - (1 - presence.value) * height : AWAY,
  );
  return { containerY, ...useContentAnimation(presence) };
}

/** Whether something holds on the animation thread. The component is drawn anew only when that changes. */
export function useWatched(watch: () => boolean): boolean {
  const [holds, setHolds] = useState(false);
  useAnimatedReaction(watch, (now, before) => {
    if (now !== before) scheduleOnRN(setHolds, now);
  });
  return holds;
}

/** What the header follows. A pivot point is the scroll offset from which on a part of the header shows. */
export interface StickyHeaderScrolling {
  /** How far the screen has been scrolled. */
  scrollY: SharedValue<number>;
  /** False leaves the header as it is over an unscrolled screen. */
  isScrollActive?: boolean;
  animation?: 'opacityAnimation' | 'slideDownAnimation';
  pivotPoint?: number;
  pivotShadowPoint?: number;
  hasNoShadow?: boolean;
  bottomComponentPivotPoint?: number;
  hidableComponentPivotPoint?: number;
  /** False puts the hidable strip away, however far the screen has been scrolled. */
  isHidableComponentActive?: boolean;
}

interface Options extends StickyHeaderScrolling {
  headerHeight: number;
  bottomComponentHeight: number;
  hidableComponentHeight: number;
}

/** Goes from 0 to 1 once the scrolling has reached a point, and back. */
function usePresence({ scrollY, isScrollActive = true }: Options, point: number, isWanted = true) {
  const isReached = useDerivedValue(() => isWanted && (isScrollActive ? scrollY.value : 0) >= point);
  return useDerivedValue(() => withTiming(isReached.value ? 1 : 0, { duration: 300 }));
}

/** The places and opacities of the header's parts. They change on the animation thread. */
export function useStickyHeaderAnimations(options: Options) {
  const { animation, hasNoShadow = false, headerHeight, bottomComponentHeight, hidableComponentHeight } = options;
  const { pivotPoint = STICKY_HEADER_HEIGHT, pivotShadowPoint = pivotPoint } = options;
  const { bottomComponentPivotPoint = pivotPoint, hidableComponentPivotPoint = pivotPoint } = options;
  const isSliding = animation === 'slideDownAnimation';

  // The strips hide behind the header, so it comes before them and goes after them.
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
