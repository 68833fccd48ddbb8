import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Path, Svg } from '@/platform/drawing';

const TRIANGLE = 'M8.27 1.25a2 2 0 0 1 3.46 0l7.9 13.75a2 2 0 0 1-1.73 3H2.1a2 2 0 0 1-1.73-3z';
const EXCLAMATION_MARK = 'M9 6v5.5h2V6zM9 13v2h2v-2z';

interface Props {
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** Shows that the last command on the order failed. */
export const ErrorSign = memo(function ErrorSign({ width = 20, height = 18, style }: Props) {
  return (
    <View style={style}>
      <Svg viewBox="0 0 20 18" width={width} height={height}>
        <Path d={TRIANGLE + EXCLAMATION_MARK} fill="#EB4755" fillRule="evenodd" />
      </Svg>
    </View>
  );
});
