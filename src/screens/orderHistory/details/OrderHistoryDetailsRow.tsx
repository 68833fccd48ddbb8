import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { ZIndex } from '@/screens/generic/ZIndex';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface LineProps {
  label: string;
  labelTestID?: string;
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

interface Props extends Omit<LineProps, 'children' | 'labelTestID'> {
  value: string;
  valueColor?: string;
  /** Says that the value is a table. */
  hasFoodIcon?: boolean;
}

/** Only the dots below show: the card covers the others, since dotted single edges don't work on Android. */
const DashedLine = memo(function DashedLine() {
  return (
    <View style={styles.leader}>
      <View style={styles.dots} />
      <View style={styles.cover} />
    </View>
  );
});

/** A label at the left and what it says at the right, with dots that lead the eye from one to the other. */
export const LabelledLine = ({ label, labelTestID, testID, containerStyle, children }: LineProps) => (
  <View style={[styles.line, containerStyle]} testID={testID}>
    <Text type="BodyMRegular" testID={labelTestID}>
      {label}
    </Text>
    <DashedLine />
    {children}
  </View>
);

export const OrderHistoryDetailsRow = ({ value, valueColor, hasFoodIcon, ...line }: Props) => (
  <LabelledLine {...line} labelTestID={getExtendedTestID(line.testID, 'label')}>
    {hasFoodIcon && <Icon name="food-filled" size={24} testID={getExtendedTestID(line.testID, 'icon')} />}
    <Text
      type="BodyMRegular"
      color={valueColor ?? Colors.content.primary}
      style={styles.value}
      testID={getExtendedTestID(line.testID, 'value')}
    >
      {value}
    </Text>
  </LabelledLine>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', marginTop: 16, marginHorizontal: 24 },
  value: { flexShrink: 1, textAlign: 'right' },
  leader: { flex: 1, minWidth: 16, height: 20, marginHorizontal: 8, justifyContent: 'flex-end' },
  dots: { height: 8, borderWidth: 1, borderStyle: 'dotted', borderColor: Colors.border.neutralSecondary },
  cover: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 1,
    height: 8,
    backgroundColor: Colors.layer.floor1,
    zIndex: ZIndex.max,
  },
});
