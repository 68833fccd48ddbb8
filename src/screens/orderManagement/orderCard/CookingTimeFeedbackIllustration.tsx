import { Circle, Path, Svg } from '@/platform/drawing';

const RED = '#EB4755';

interface Props {
  width?: number;
  height?: number;
}

/** A displeased face. */
export const CookingTimeFeedbackIllustration = ({ width = 148, height = 148 }: Props) => (
  <Svg
    viewBox="0 0 148 148"
    width={width}
    height={height}
    fill="none"
    stroke={RED}
    strokeWidth={8}
    strokeLinecap="round"
  >
    <Circle cx={74} cy={74} r={66} />
    <Path d="M40 46l18 8M108 46l-18 8M48 108c6-12 15-18 26-18s20 6 26 18" />
    <Circle cx={52} cy={66} r={3} fill={RED} />
    <Circle cx={96} cy={66} r={3} fill={RED} />
  </Svg>
);
