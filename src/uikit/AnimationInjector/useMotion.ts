import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { following, standingAt } from './mixers';
import { type FlatStyle, mixStyles } from './mixStyles';

export interface AnimationConfig {
  delay: number;
  duration: number;
  easing(progress: number): number;
  isInteraction: boolean;
  useNativeDriver: boolean;
}

export const DefaultAnimationConfig: AnimationConfig = {
  delay: 0,
  duration: 150,
  easing: Easing.linear,
  isInteraction: true,
  useNativeDriver: false,
};

export interface MotionOptions<State extends string> {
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
export function useMotion<State extends string>(options: MotionOptions<State>): Look {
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
    move.start(({ finished }) => finished && setMotion({ state }));
    return () => move.stop();
  }, [motion, setMotion]);
}
