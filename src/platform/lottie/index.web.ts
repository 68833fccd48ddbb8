import { createElement, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { LottieHandle, LottiePlayerProps, LottiePlayer as Player } from './contract';
import { playIn } from './playIn';

export const LottiePlayer: Player = (props: LottiePlayerProps) => {
  const { source, resizeMode, autoPlay, loop, onAnimationFinish, style, ref } = props;
  const [box, setBox] = useState<unknown>(null);
  const handle = useRef<LottieHandle>(undefined);
  const finish = useRef(onAnimationFinish);
  finish.current = onAnimationFinish;

  useEffect(() => {
    if (!(box instanceof HTMLElement)) return;
    const animation = playIn(box, { source, resizeMode, autoPlay, loop, onAnimationFinish: () => finish.current?.() });
    handle.current = animation;
    return animation.end;
  }, [box, source, resizeMode, autoPlay, loop]);

  useImperativeHandle(ref, () => ({
    play: () => handle.current?.play(),
    pause: () => handle.current?.pause(),
  }));
  return createElement(View, { ref: setBox, style, 'aria-hidden': true });
};
