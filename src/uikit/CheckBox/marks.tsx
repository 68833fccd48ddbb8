import { Path, Rect, Svg } from '@/platform/drawing';
import { Colors } from '../tokens/Colors';

interface MarkProps {
  color?: string;
}

const CHECK =
  'M12.932.519a1 1 0 0 1 .05 1.413l-7 7.5a1 1 0 0 1-1.463 0l-3.5-3.75a1 1 0 1 1 1.462-1.364L5.25 7.284 11.519.568a1 1 0 0 1 1.413-.05Z';

export const CheckMarkIcon = ({ color = Colors.static.content.keyLight }: MarkProps) => (
  <Svg width={14} height={10}>
    <Path d={CHECK} fill={color} fillRule="evenodd" clipRule="evenodd" />
  </Svg>
);

export const IndeterminateMarkIcon = ({ color = Colors.static.content.keyLight }: MarkProps) => (
  <Svg width={12} height={2} viewBox="0 0 12 2">
    <Rect width={12} height={2} rx={1} fill={color} />
  </Svg>
);
