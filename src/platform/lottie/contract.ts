import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** An animation in the Lottie format: the content of a bundled .json file. */
export interface LottieAnimation {
  v: string;
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  nm?: string;
  assets: object[];
  layers: object[];
}

export interface LottieHandle {
  play(): void;
  pause(): void;
}

export interface LottiePlayerProps {
  source: LottieAnimation;
  /** "cover" fills the box and cuts what overflows, "contain" shows everything. */
  resizeMode?: 'cover' | 'contain';
  autoPlay?: boolean;
  loop?: boolean;
  /** Called at the end of an animation that does not loop. */
  onAnimationFinish?(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<LottieHandle>;
}

export type LottiePlayer = ComponentType<LottiePlayerProps>;
