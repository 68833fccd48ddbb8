/*
 * Supplies two ways to turn a pair of numbers or colours into one value: an interpolation that
 * stays bound to a running `Animated.Value`, or a plain value computed once for a fixed progress.
 */
import type { Animated } from 'react-native';
import type { Rgba } from '../tokens/parseColor';
import type { Mixer } from './mixStyles';

const toText = ([red, green, blue, alpha]: Rgba) => `rgba(${red}, ${green}, ${blue}, ${alpha})`;

/** Values that follow `progress` from 0 to 1. */
export function following(progress: Animated.Value): Mixer {
  const between = (outputRange: number[] | string[]) => progress.interpolate({ inputRange: [0, 1], outputRange });
  return {
    number: (from, to) => between([from, to]),
    color: (from, to) => between([toText(from), toText(to)]),
  };
}

/** The values that stand at one point of the way. */
export function standingAt(progress: number): Mixer {
  const number = (from: number, to: number) => from + (to - from) * progress;
  return {
    number,
    // Channels are rounded but alpha keeps its fraction: halfway from 0 to 255 gives 128, while
    // alpha from 0 to 1 gives 0.5.
    color: ([red, green, blue, alpha], to) =>
      toText([
        Math.round(number(red, to[0])),
        Math.round(number(green, to[1])),
        Math.round(number(blue, to[2])),
        number(alpha, to[3]),
      ]),
  };
}
