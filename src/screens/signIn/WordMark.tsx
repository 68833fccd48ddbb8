import { Path, Svg } from '@/platform/drawing';
import { Colors } from '@/uikit/tokens/Colors';

// One stroke for each letter or part of it.
const letters = [
  'M21 12V46q0 12 12 12',
  'M12 24h20',
  'M53.7 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M87.7 24V58',
  'M108.4 24V58',
  'M108.4 41q0 -17 16 -17',
  'M145.1 24l16 34l16 -34',
  'M231.8 7q-12 0 -12 12V58',
  'M210.8 24h20',
  'M252.5 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M307.2 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M361.9 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M395.9 7V58',
].join('');

interface Props {
  width?: number;
  height?: number;
}

/** The platform's name, as it signs itself. */
export const WordMark = ({ width = 268, height = 36 }: Props) => (
  <Svg width={width} height={height} viewBox="0 0 408 67" aria-label="Tarv Food" role="img">
    <Path
      d={letters}
      fill="none"
      stroke={Colors.content.actionPrimary}
      strokeWidth={11}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
