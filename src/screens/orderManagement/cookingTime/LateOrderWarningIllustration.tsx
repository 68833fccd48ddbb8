/*
 * Draws the outline of an octagon around an exclamation mark as a single path, whose joined parts
 * each begin with an absolute move.
 */
import { Path, Svg } from '@/platform/drawing';

const RING =
  'M27.4 4h33.2L84 27.4v33.2L60.6 84H27.4L4 60.6V27.4zm3.3 8L12 30.7v26.6L30.7 76h26.6L76 57.3V30.7L57.3 12z';
const BAR = 'M40 28a4 4 0 0 1 8 0v20a4 4 0 0 1-8 0z';
const DOT = 'M39 61a5 5 0 1 0 10 0a5 5 0 1 0-10 0z';

/** An octagonal warning sign. */
export const LateOrderWarningIllustration = () => (
  <Svg width={88} height={88} viewBox="0 0 88 88" fill="none">
    <Path d={RING + BAR + DOT} fill="#F58300" fillRule="evenodd" />
  </Svg>
);
