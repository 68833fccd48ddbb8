import { createElement, useMemo } from 'react';
import { LottiePlayer } from '../lottie';
import type { LottieAnimation } from '../lottie/contract';
import type { SpinningRing as Contract } from './contract';

const still = (k: number | number[]) => ({ a: 0, k });
const eased = (t: number, s: number) => ({ t, s: [s], o: { x: [0.4], y: [0] }, i: { x: [0.6], y: [1] } });
const moving = (...keyframes: [frame: number, value: number][]) => ({
  a: 1,
  k: keyframes.map(([frame, value]) => eased(frame, value)),
});
const placed = (x: number, y: number) => ({ p: still([x, y]), a: still([0, 0]), s: still([100, 100]), o: still(100) });

/** Both ends of the arc move in the same direction, so that the last frame continues in the first. */
function ringAnimation(red: number, green: number, blue: number): LottieAnimation {
  const arc = {
    ty: 'tm',
    m: 1,
    o: still(0),
    s: moving([0, 0], [20, 0], [60, 99]),
    e: moving([0, 1], [20, 86], [60, 100]),
  };
  const stroke = {
    ty: 'st',
    c: still([red / 255, green / 255, blue / 255, 1]),
    o: still(100),
    w: still(14),
    lc: 2,
    lj: 2,
  };
  const circle = { ty: 'el', d: 1, p: still([0, 0]), s: still([72, 72]) };
  const ring = { ty: 'gr', it: [circle, arc, stroke, { ty: 'tr', ...placed(0, 0), r: still(0) }] };
  const turn = { ...placed(50, 50), r: moving([0, -90], [59, 270]) };
  const layer = { ty: 4, ind: 1, ddd: 0, sr: 1, st: 0, ip: 0, op: 60, ks: turn, shapes: [ring] };
  return { v: '5.6.3', nm: 'Spinner', fr: 45, ip: 0, op: 60, w: 100, h: 100, assets: [], layers: [layer] };
}

const FILLED = { width: '100%', height: '100%' } as const;

export const SpinningRing: Contract = ({ red, green, blue }) => {
  const source = useMemo(() => ringAnimation(red, green, blue), [red, green, blue]);
  return createElement(LottiePlayer, { source, resizeMode: 'cover', autoPlay: true, loop: true, style: FILLED });
};
