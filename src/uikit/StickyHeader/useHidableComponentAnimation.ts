import { type SharedValue, useDerivedValue } from 'react-native-reanimated';

/** Far above the screen: a strip whose height isn't known yet could look out from behind the header. */
const AWAY = -10_000;
const CONTENT_TRAVEL = 8;

/** Moves what a part of the header holds into its place, while `presence` goes from 0 to 1. */
export const useContentAnimation = (presence: SharedValue<number>) => ({
  contentY: useDerivedValue(() => (presence.value - 1) * CONTENT_TRAVEL),
  contentOpacity: useDerivedValue(() => presence.value),
});

/** Lets a strip of the given height slide out from behind what it hangs on. */
export function useHidableComponentAnimation(
  presence: SharedValue<number>,
  visibleY: SharedValue<number>,
  height: number,
) {
  const containerY = useDerivedValue(() =>
    presence.value > 0 ? visibleY.value - (1 - presence.value) * height : AWAY,
  );
  return { containerY, ...useContentAnimation(presence) };
}
