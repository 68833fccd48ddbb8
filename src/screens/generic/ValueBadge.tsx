import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  size: number;
  /** Without a value the badge is a plain dot. */
  value?: number | string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A count in a red circle. */
export const ValueBadge = ({ size, value, containerStyle, testID }: Props) => (
  <View style={[containerStyle, styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
    <Text type="BodyXSAccent" color={Colors.static.content.keyLight} testID={testID}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.bg.dangerPrimary },
});
