import LottieView from 'lottie-react-native';
import { createElement, useImperativeHandle, useRef } from 'react';
import type { LottiePlayerProps, LottiePlayer as Player } from './contract';

export const LottiePlayer: Player = ({ ref, ...props }: LottiePlayerProps) => {
  const view = useRef<LottieView>(null);
  useImperativeHandle(ref, () => ({
    play: () => view.current?.play(),
    pause: () => view.current?.pause(),
  }));
  return createElement(LottieView, { ...props, ref: view });
};
