import type { ComponentType } from 'react';

/** The ring's colour; each part goes from 0 to 255. */
interface SpinningRingProps {
  red: number;
  green: number;
  blue: number;
}

/**
 * A ring that turns without end and fills its box. Seen on a grid of 100, its radius is 36 and its line 14 wide. In one
 * and a third seconds it turns once, while its arc grows to 86 % and shrinks to 1 % again.
 */
export type SpinningRing = ComponentType<SpinningRingProps>;
