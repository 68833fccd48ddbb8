import type { AnimationItem } from 'lottie-web';
import { createElement, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { LottieHandle, LottiePlayerProps, LottiePlayer as Player } from './contract';

// The first screen doesn't need the player (47 KB), so it is only loaded for the first animation.
const loadPlayer = async () => (await import('lottie-web/build/player/lottie_light')).default;

/** Plays an animation inside a page element until `end` is called. */
function playIn(container: HTMLElement, options: LottiePlayerProps): LottieHandle & { end(): void } {
  let ended = false;
  const animation = loadPlayer().then(
    (player) => (ended ? undefined : start(player, container, options)),
    // If loading fails, the box stays empty, and the next animation tries again.
    () => undefined,
  );
  const whenLoaded = (action: (item: AnimationItem) => void) => () => {
    animation.then((item) => item && action(item));
  };
  const destroy = whenLoaded((item) => item.destroy());
  return {
    play: whenLoaded((item) => item.play()),
    pause: whenLoaded((item) => item.pause()),
    end() {
      ended = true;
      destroy();
    },
  };
}

function start(
  player: Awaited<ReturnType<typeof loadPlayer>>,
  container: HTMLElement,
  { source, resizeMode, autoPlay = false, loop = true, onAnimationFinish }: LottiePlayerProps,
) {
  const item = player.loadAnimation({
    container,
    renderer: 'svg',
    loop,
    autoplay: autoPlay,
    // The player changes the data that it is given.
    animationData: structuredClone(source),
    rendererSettings: { preserveAspectRatio: resizeMode === 'contain' ? 'xMidYMid meet' : 'xMidYMid slice' },
  });
  item.addEventListener('complete', () => onAnimationFinish?.());
  return item;
}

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
