import { View } from 'react-native';
import { Path, Svg } from '@/platform/drawing';

const DISC = 'M12 1a11 11 0 1 0 0 22a11 11 0 1 0 0-22z';
const STROKE = 'M10.4 6h3.2l-.5 8h-2.2z';
const DOT = 'M12 15.6a1.4 1.4 0 1 0 0 2.8a1.4 1.4 0 1 0 0-2.8z';

interface Props {
  size?: number;
  testID?: string;
}

/** Marks orders that the guest still has to pay at the table. */
export const DineInPayIcon = ({ size = 24, testID }: Props) => (
  <View testID={testID}>
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <Path fillRule="evenodd" clipRule="evenodd" d={`${DISC}${STROKE}${DOT}`} fill="#2F313F" />
    </Svg>
  </View>
);
