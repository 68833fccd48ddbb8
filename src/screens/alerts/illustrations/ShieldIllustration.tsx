import { Circle, Path, Svg } from '@/platform/drawing';

const SHIELD = 'M100 4c14 9 28 13 42 14v36c0 26-17 43-42 53-25-10-42-27-42-53V18c14-1 28-5 42-14z';

interface Props {
  width: number;
  height: number;
}

/** A shield with a warning on it. */
export const ShieldIllustration = (size: Props) => (
  <Svg viewBox="0 0 200 111" {...size} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Path d={SHIELD} fill="#D3D4DC" />
    <Path d="M100 4c14 9 28 13 42 14v36c0 26-17 43-42 53z" fill="#BFC0CB" />
    <Path d="M100 34l26 44H74z" fill="#DE1929" stroke="#DE1929" strokeWidth={10} />
    <Path d="M100 46v15" stroke="#FFFFFF" strokeWidth={6} />
    <Circle cx={100} cy={72} r={3.5} fill="#FFFFFF" />
  </Svg>
);
