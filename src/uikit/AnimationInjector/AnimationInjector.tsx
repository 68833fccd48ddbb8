import { Children, cloneElement, isValidElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet } from 'react-native';
import { parseColor, type Rgba } from '@/uikit/tokens/parseColor';

type FlatStyle = Record<string, unknown>;

/** Interpolates between two numbers or two colours. */
interface Mixer {
  number(from: number, to: number): unknown;
  color(from: Rgba, to: Rgba): unknown;
}

/** Returns the style `to`, with changed numbers and colours interpolated from those in `from`. Other values change at once. */
const mixStyles = (from: FlatStyle, to: FlatStyle, mixer: Mixer): FlatStyle =>
  mapRecord(to, (value, key) => (from[key] === value ? value : mix(from[key], value, mixer)));

function mix(from: unknown, to: unknown, mixer: Mixer): unknown {
  if (typeof from === 'number' && typeof to === 'number') return mixer.number(from, to);
  if (typeof from === 'string' && typeof to === 'string')
    return mixColors(parseColor(from), parseColor(to), mixer) ?? to;
  if (Array.isArray(from) && Array.isArray(to)) return to.map((value, index) => mix(from[index], value, mixer));
  // Browsers only animate the offset of a shadow if all of its members are animated, so equal members are mixed as well.
  return isPlainObject(from) && isPlainObject(to) ? mapRecord(to, (value, key) => mix(from[key], value, mixer)) : to;
}

const mapRecord = (record: FlatStyle, change: (value: unknown, key: string) => unknown): FlatStyle =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));

function mixColors(from: Rgba | undefined, to: Rgba | undefined, mixer: Mixer) {
  return from && to && mixer.color(visibleHue(from, to), visibleHue(to, from));
}

/** Gives a fully transparent colour the hue of the other one. Otherwise the animation would pass through black. */
const visibleHue = (color: Rgba, other: Rgba): Rgba => (color[3] === 0 ? [other[0], other[1], other[2], 0] : color);

/** False for animated values, which can't be mixed. */
const isPlainObject = (value: unknown): value is FlatStyle =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

const toText = ([red, green, blue, alpha]: Rgba) => `rgba(${red}, ${green}, ${blue}, ${alpha})`;

/** Returns animated values, which follow `progress` from 0 to 1. */
function mixAnimated(progress: Animated.Value): Mixer {
  const between = (outputRange: number[] | string[]) => progress.interpolate({ inputRange: [0, 1], outputRange });
  return {
    number: (from, to) => between([from, to]),
    color: (from, to) => between([toText(from), toText(to)]),
  };
}

/** Returns the fixed values at one point of the animation. */
function mixAt(progress: number): Mixer {
  const number = (from: number, to: number) => from + (to - from) * progress;
  return {
    number,
    color: ([red, green, blue, alpha], to) =>
      toText([
        Math.round(number(red, to[0])),
        Math.round(number(green, to[1])),
        Math.round(number(blue, to[2])),
        number(alpha, to[3]),
      ]),
  };
}

interface AnimationConfig {
  delay: number;
  duration: number;
  easing(progress: number): number;
  isInteraction: boolean;
  useNativeDriver: boolean;
}

const DefaultAnimationConfig: AnimationConfig = {
  delay: 0,
  duration: 150,
  easing: Easing.linear,
  isInteraction: true,
  useNativeDriver: false,
};

interface MotionOptions<State extends string> {
  animationState: State;
  animationStyles: Record<State, object>;
  /** Changes that aren't animated. */
  instantTransitions?: readonly { from: State; to: State }[];
  animationConfig?: Partial<AnimationConfig>;
  /** Settings by target state. They override `animationConfig`. */
  animationConfigs?: Partial<Record<State, Partial<AnimationConfig>>>;
  onAnimationStarted?(): void;
  /** Called when the current state's style is complete: after an animation, or shortly after a render without one. */
  onAnimationFinished?(): void;
}

/** Returns the style in which to render a child, given the child's own style. */
type GetStyle = (own: FlatStyle) => FlatStyle;

interface Motion<State> {
  state: State;
  /** Where the running animation started. Undefined while nothing is animated. */
  start?: { getStyle: GetStyle; progress: Animated.Value; lastProgress: { current: number } };
}

const overrideWith =
  (style: object): GetStyle =>
  (own) => ({ ...own, ...style });

function createStart(getStyle: GetStyle): Motion<never>['start'] {
  const progress = new Animated.Value(0);
  const lastProgress = { current: 0 };
  progress.addListener(({ value }) => {
    lastProgress.current = value;
  });
  return { getStyle, progress, lastProgress };
}

/** Animates between the styles of named states. An interrupted animation continues from its current values. */
function useMotion<State extends string>(options: MotionOptions<State>): GetStyle {
  const { animationState: state, animationStyles, instantTransitions } = options;
  const [motion, setMotion] = useState<Motion<State>>({ state });
  const { start } = motion;
  const style = animationStyles[motion.state];

  if (motion.state !== state) {
    const isInstant = instantTransitions?.some(({ from, to }) => from === motion.state && to === state);
    const mixer = mixAt(start?.lastProgress.current ?? 1);
    const getCurrentStyle: GetStyle = start
      ? (own) => mixStyles(start.getStyle(own), { ...own, ...style }, mixer)
      : overrideWith(style);
    setMotion({ state, start: isInstant ? undefined : createStart(getCurrentStyle) });
  }

  useAnimation(motion, setMotion, options);
  return start
    ? (own) => mixStyles(start.getStyle(own), { ...own, ...style }, mixAnimated(start.progress))
    : overrideWith(style);
}

const LEEWAY_MS = 500;

function useAnimation<State extends string>(
  motion: Motion<State>,
  setMotion: (motion: Motion<State>) => void,
  options: MotionOptions<State>,
) {
  const latest = useRef(options);
  latest.current = options;

  useEffect(() => {
    const { state, start } = motion;
    if (!start) {
      // With a timeout, so that the effects of the parents for the same change run first.
      const timer = setTimeout(() => latest.current.onAnimationFinished?.());
      return () => clearTimeout(timer);
    }
    const { animationConfig, animationConfigs, onAnimationStarted } = latest.current;
    const settings = { ...DefaultAnimationConfig, ...animationConfig, ...animationConfigs?.[state], toValue: 1 };
    const animation = Animated.timing(start.progress, settings);
    onAnimationStarted?.();
    const end = () => setMotion({ state });
    animation.start(({ finished }) => finished && end());
    // Animations use the device's clock: if it was set back meanwhile, an alert could stay half visible for hours.
    const latestEnd = setTimeout(end, settings.delay + settings.duration + LEEWAY_MS);
    return () => {
      clearTimeout(latestEnd);
      animation.stop();
    };
  }, [motion, setMotion]);
}

export interface AnimationInjectorProps<State extends string> extends MotionOptions<State> {
  /** Animated views and texts, or components that pass their `style` on to one. */
  children?: ReactNode;
}

/** Renders its children with the style of the current state merged into their own, and animates changes of the state. */
export function AnimationInjector<State extends string>({ children, ...options }: AnimationInjectorProps<State>) {
  const getStyle = useMotion(options);
  return Children.map(children, (child) =>
    isValidElement<{ style?: StyleProp<FlatStyle> }>(child)
      ? cloneElement(child, { style: getStyle(StyleSheet.flatten(child.props.style) ?? {}) })
      : child,
  );
}
