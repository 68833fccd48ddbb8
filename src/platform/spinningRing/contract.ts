import type { ComponentType } from 'react';

/** The ring's colour; each part goes from 0 to 255. */
interface SpinningRingProps {
  red: number;
  green: number;
  blue: number;
}

/**
 * An endlessly turning ring that fills its box. If the box is 100 wide, the ring has a radius of 36 and a line width of 14.
 * It turns once in 1⅓ seconds, while its arc grows to 86 % and shrinks to 1 % again.
 */
export type SpinningRing = ComponentType<SpinningRingProps>;
