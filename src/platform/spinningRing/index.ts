import { createElement, useMemo } from 'react';
import { LottiePlayer } from '../lottie';
import type { SpinningRing as Contract } from './contract';
import { ringAnimation } from './ringAnimation';

const FILLED = { width: '100%', height: '100%' } as const;

export const SpinningRing: Contract = ({ red, green, blue }) => {
  const source = useMemo(() => ringAnimation(red, green, blue), [red, green, blue]);
  return createElement(LottiePlayer, { source, resizeMode: 'cover', autoPlay: true, loop: true, style: FILLED });
};
