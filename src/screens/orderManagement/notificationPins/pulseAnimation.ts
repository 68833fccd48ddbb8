import type { LottieAnimation } from '@/platform/lottie/contract';
import { parseColor } from '@/uikit/tokens/parseColor';

const SIZE = 80;
const FRAMES = 60;

const still = (k: number | number[]) => ({ a: 0, k });
const moving = (from: number[], to: number[]) => ({
  a: 1,
  k: [
    { t: 0, s: from, o: { x: [0.3], y: [0] }, i: { x: [0.7], y: [1] } },
    { t: FRAMES, s: to },
  ],
});

const createDisc = (ind: number, color: string, size: object = still([100, 100]), opacity: object = still(100)) => {
  const [red, green, blue] = parseColor(color) ?? [0, 0, 0];
  const circle = { ty: 'el', d: 1, p: still([0, 0]), s: still([SIZE, SIZE]) };
  const fill = { ty: 'fl', c: still([red / 255, green / 255, blue / 255, 1]), o: still(100), r: 1 };
  const inPlace = { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) };
  const ks = { p: still([SIZE / 2, SIZE / 2]), a: still([0, 0]), r: still(0), s: size, o: opacity };
  const shapes = [{ ty: 'gr', it: [circle, fill, inPlace] }];
  return { ty: 4, ind, ddd: 0, sr: 1, st: 0, ip: 0, op: FRAMES, ks, shapes };
};

/** A disc under another one that grows from the middle and fades away, once a second. */
export const pulseAnimation = (baseColor: string, pulseColor: string): LottieAnimation => {
  const pulse = createDisc(1, pulseColor, moving([0, 0], [100, 100]), moving([100], [0]));
  const layers = [pulse, createDisc(2, baseColor)];
  return { v: '5.6.3', nm: 'Pulse', fr: 60, ip: 0, op: FRAMES, w: SIZE, h: SIZE, assets: [], layers };
};
