/*
 * Draws a stroked icon whose outline follows a shared progress value through the given stages.
 */
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated';
import { Path, Svg } from '@/platform/drawing';
import { interpolateSvgMorphPath, type MorphStage } from './morph';

/**
 * Created once for the module: a new component type in each render would mount the path anew.
 */
const AnimatedPath = Animated.createAnimatedComponent(Path);

interface CursorIconProps {
  stages: readonly MorphStage[];
  progress: SharedValue<number>;
  color: string;
}

/** The arrow that turns into a check mark. */
export const CursorIcon = ({ stages, progress, color }: CursorIconProps) => {
  // Recomputed on the UI thread whenever `progress` changes, without a React render. A new `color`
  // does need one.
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
