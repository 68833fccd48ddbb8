/*
 * Draws the three status pictures for the version check. Each passes its symbol as children to
 * Shield, which paints them last, so that the symbol covers the shield's corner.
 */
import type { ReactNode } from 'react';
import { Circle, Path, Svg } from '@/platform/drawing';

/**
 * Both paths start at the top centre, x = 94. The second ends at the bottom on the same x (94 + 38
 * - 38), so closing it draws the vertical middle line, and its darker fill shades just the right
 * side.
 */
const SHIELD = 'M94 8c12 8 25 12 38 13v32c0 24-15 39-38 49-23-10-38-25-38-49V21c13-1 26-5 38-13z';
const RIGHT_HALF = 'M94 8c12 8 25 12 38 13v32c0 24-15 39-38 49z';

/** A shield that stands for the app's version, with a status symbol at its upper right. */
const Shield = ({ children }: { children: ReactNode }) => (
  <Svg width={200} height={111} viewBox="0 0 200 111" fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Path d={SHIELD} fill="#E3E4E9" />
    <Path d={RIGHT_HALF} fill="#D3D4DC" />
    {children}
  </Svg>
);

const Disc = ({ color }: { color: string }) => (
  <Circle cx={130} cy={28} r={21} fill={color} stroke="#FFFFFF" strokeWidth={4} />
);

export const VersionUpToDatePicture = () => (
  <Shield>
    <Disc color="#1D965C" />
    <Path d="M121 28l6 7 13-14" stroke="#FFFFFF" strokeWidth={4.5} />
  </Shield>
);

export const VersionCheckingPicture = () => (
  <Shield>
    <Disc color="#8F92A3" />
    <Path d="M120 26a10.5 10.5 0 0 1 18-5M140 30a10.5 10.5 0 0 1-18 5" stroke="#FFFFFF" strokeWidth={3.5} />
    <Path d="M140 14v8h-8zM120 42v-8h8z" fill="#FFFFFF" />
  </Shield>
);

/**
 * The same triangle is drawn twice to get a white rim. The strokes are 15 and 7 wide and centred
 * on the edge, so (15 - 7) / 2 = 4 units of white stay visible, as wide as the stroke of Disc.
 */
export const VersionUpdateRequiredPicture = () => (
  <Shield>
    <Path d="M130 8l20 34h-40z" fill="#FFFFFF" stroke="#FFFFFF" strokeWidth={15} />
    <Path d="M130 8l20 34h-40z" fill="#DE1929" stroke="#DE1929" strokeWidth={7} />
    <Path d="M130 18v11" stroke="#FFFFFF" strokeWidth={4.5} />
    <Circle cx={130} cy={37} r={2.6} fill="#FFFFFF" />
  </Shield>
);
