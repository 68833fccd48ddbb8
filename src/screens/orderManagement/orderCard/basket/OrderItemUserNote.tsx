import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  note: string;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/** A note from the client, highlighted because the kitchen must not miss it. */
export const OrderItemUserNote = memo(function OrderItemUserNote({ note, style, testID }: Props) {
  return (
    <View style={[styles.line, style]}>
      <View style={styles.chip}>
        <Text type="BodyMRegular" testID={testID}>
          {note}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  chip: {
    flexShrink: 1,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: Colors.bg.warningPrimary,
  },
});
