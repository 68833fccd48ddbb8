import { Circle, Path, Svg } from '@/platform/drawing';

const RED = '#EB4755';
const PALE_RED = '#FBE3E5';
const WHITE = '#FFFFFF';

/** A stop sign. */
export const EmergencyIllustration = () => (
  <Svg viewBox="0 0 200 148" width={200} height={148} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Circle cx={100} cy={74} r={70} fill={PALE_RED} />
    <Path d="M80 26h40l28 28v40l-28 28H80L52 94V54z" fill={RED} />
    <Path d="M83 34h34l23 23v34l-23 23H83L60 91V57z" stroke={WHITE} strokeWidth={3} />
    <Path d="M100 54v24" stroke={WHITE} strokeWidth={9} />
    <Circle cx={100} cy={94} r={5} fill={WHITE} />
  </Svg>
);
