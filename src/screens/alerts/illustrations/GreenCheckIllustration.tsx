import { Circle, Path, Svg } from '@/platform/drawing';

export const GreenCheckIllustration = () => (
  <Svg viewBox="0 0 160 160" width="60%" height={160} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Circle cx={80} cy={80} r={76} fill="#E0FFF0" />
    <Circle cx={80} cy={80} r={56} fill="#1D965C" />
    <Path d="M54 82l18 18 36-38" stroke="#FFFFFF" strokeWidth={13} />
  </Svg>
);
