import { Children, cloneElement, isValidElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet } from 'react-native';
import { parseColor, type Rgba } from '@/uikit/tokens/parseColor';

type FlatStyle = Record<string, unknown>;

/** How two numbers or two colours become one value between them. */
interface Mixer {
  number(from: number, to: number): unknown;
  color(from: Rgba, to: Rgba): unknown;
}

/** The style `to` with every number and colour that differs in `from` mixed; other values are the new ones at once. */
const mixStyles = (from: FlatStyle, to: FlatStyle, mixer: Mixer): FlatStyle =>
  mapRecord(to, (value, key) => (from[key] === value ? value : mix(from[key], value, mixer)));

function mix(from: unknown, to: unknown, mixer: Mixer): unknown {
  if (typeof from === 'number' && typeof to === 'number') return mixer.number(from, to);
  if (typeof from === 'string' && typeof to === 'string')
    return mixColors(parseColor(from), parseColor(to), mixer) ?? to;
  if (Array.isArray(from) && Array.isArray(to)) return to.map((value, index) => mix(from[index], value, mixer));
  // A browser draws the offset of a moving shadow only when all of it moves, so equal members are mixed as well.
  return isPlainObject(from) && isPlainObject(to) ? mapRecord(to, (value, key) => mix(from[key], value, mixer)) : to;
}

const mapRecord = (record: FlatStyle, change: (value: unknown, key: string) => unknown): FlatStyle =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));

function mixColors(from: Rgba | undefined, to: Rgba | undefined, mixer: Mixer) {
  return from && to && mixer.color(visibleHue(from, to), visibleHue(to, from));
}

/** What is fully transparent has no hue of its own: it fades from or into the other colour, not through black. */
const visibleHue = (color: Rgba, other: Rgba): Rgba => (color[3] === 0 ? [other[0], other[1], other[2], 0] : color);

/** Not an animated value, which is driven and not mixed. */
const isPlainObject = (value: unknown): value is FlatStyle =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

const toText = ([red, green, blue, alpha]: Rgba) => `rgba(${red}, ${green}, ${blue}, ${alpha})`;

/** Values that follow `progress` from 0 to 1. */
function following(progress: Animated.Value): Mixer {
  const between = (outputRange: number[] | string[]) => progress.interpolate({ inputRange: [0, 1], outputRange });
  return {
    number: (from, to) => between([from, to]),
    color: (from, to) => between([toText(from), toText(to)]),
  };
}

/** The values that stand at one point of the way. */
function standingAt(progress: number): Mixer {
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
  /** Changes that show at once. */
  instantTransitions?: readonly { from: State; to: State }[];
  animationConfig?: Partial<AnimationConfig>;
  /** Settings by the state that is moved into; they win over `animationConfig`. */
  animationConfigs?: Partial<Record<State, Partial<AnimationConfig>>>;
  onAnimationStarted?(): void;
  /** Reports that the current state's style stands: after a move, and one turn after a display without one. */
  onAnimationFinished?(): void;
}

/** What a child shows, given its own style: the values of a state, or those between two. */
type Look = (own: FlatStyle) => FlatStyle;

interface Motion<State> {
  state: State;
  /** Absent while nothing moves. */
  start?: { look: Look; progress: Animated.Value; reached: { current: number } };
}

const wearing =
  (style: object): Look =>
  (own) => ({ ...own, ...style });

function departure(look: Look): Motion<never>['start'] {
  const progress = new Animated.Value(0);
  const reached = { current: 0 };
  progress.addListener(({ value }) => {
    reached.current = value;
  });
  return { look, progress, reached };
}

/** Moves between the styles of named states; an interrupted move goes on from where it stood. */
function useMotion<State extends string>(options: MotionOptions<State>): Look {
  const { animationState: state, animationStyles, instantTransitions } = options;
  const [motion, setMotion] = useState<Motion<State>>({ state });
  const { start } = motion;
  const style = animationStyles[motion.state];

  if (motion.state !== state) {
    const isInstant = instantTransitions?.some(({ from, to }) => from === motion.state && to === state);
    const here = standingAt(start?.reached.current ?? 1);
    const standing: Look = start ? (own) => mixStyles(start.look(own), { ...own, ...style }, here) : wearing(style);
    setMotion({ state, start: isInstant ? undefined : departure(standing) });
  }

  useReports(motion, setMotion, options);
  return start ? (own) => mixStyles(start.look(own), { ...own, ...style }, following(start.progress)) : wearing(style);
}

const LEEWAY_MS = 500;

function useReports<State extends string>(
  motion: Motion<State>,
  setMotion: (motion: Motion<State>) => void,
  options: MotionOptions<State>,
) {
  const latest = useRef(options);
  latest.current = options;

  useEffect(() => {
    const { state, start } = motion;
    if (!start) {
      // One turn later, when the components above have run the effects of the same change.
      const turn = setTimeout(() => latest.current.onAnimationFinished?.());
      return () => clearTimeout(turn);
    }
    const { animationConfig, animationConfigs, onAnimationStarted } = latest.current;
    const settings = { ...DefaultAnimationConfig, ...animationConfig, ...animationConfigs?.[state], toValue: 1 };
    const move = Animated.timing(start.progress, settings);
    onAnimationStarted?.();
    const end = () => setMotion({ state });
    move.start(({ finished }) => finished && end());
    // Moves go by the device's clock: were it set back meanwhile, an alert would stay half on the screen for hours.
    const latestEnd = setTimeout(end, settings.delay + settings.duration + LEEWAY_MS);
    return () => {
      clearTimeout(latestEnd);
      move.stop();
    };
  }, [motion, setMotion]);
}

export interface AnimationInjectorProps<State extends string> extends MotionOptions<State> {
  /** Animated views and texts, or components that pass their `style` on to one. */
  children?: ReactNode;
}

/** Draws its children in the style of the current state, over their own, and moves that style when the state changes. */
export function AnimationInjector<State extends string>({ children, ...options }: AnimationInjectorProps<State>) {
  const look = useMotion(options);
  return Children.map(children, (child) =>
    isValidElement<{ style?: StyleProp<FlatStyle> }>(child)
      ? cloneElement(child, { style: look(StyleSheet.flatten(child.props.style) ?? {}) })
      : child,
  );
}
