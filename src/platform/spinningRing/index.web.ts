import { createElement } from 'react';
import type { SpinningRing as Contract } from './contract';

// The page shows the ring before anything else, so it doesn't use Lottie, which would have to load first.

const EASED = 'cubic-bezier(0.4, 0, 0.6, 1)';

const repeat = (element: Element | null, keyframes: Keyframe[]) => {
  const frames = keyframes.map((keyframe) => ({ ...keyframe, easing: EASED }));
  const motion = element?.animate(frames, { duration: 4000 / 3, iterations: Number.POSITIVE_INFINITY });
  return () => motion?.cancel();
};

/** `animate` lets the browser turn the ring on a thread of its own, so it goes on while the scripts are busy. */
const turn = (ring: SVGSVGElement | null) =>
  repeat(ring, [{ transform: 'rotate(-180deg)' }, { transform: 'rotate(180deg)' }]);

/** The arc's front runs ahead, then its back follows. */
const chase = (arc: SVGCircleElement | null) =>
  repeat(arc, [
    { strokeDasharray: '1 100', strokeDashoffset: '0' },
    { strokeDasharray: '86 100', strokeDashoffset: '0', offset: 1 / 3 },
    { strokeDasharray: '1 100', strokeDashoffset: '-99' },
  ]);

export const SpinningRing: Contract = ({ red, green, blue }) =>
  createElement(
    'svg',
    { ref: turn, viewBox: '0 0 100 100', width: '100%', height: '100%', 'aria-hidden': true },
    createElement('circle', {
      ref: chase,
      cx: 50,
      cy: 50,
      r: 36,
      pathLength: 100,
      fill: 'none',
      stroke: `rgb(${red}, ${green}, ${blue})`,
      strokeWidth: 14,
      strokeLinecap: 'round',
    }),
  );
