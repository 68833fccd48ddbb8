import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  /** Such as "09:00 - 12:00, 13:00 - 17:00"; nothing on a day off. */
  hours: string | null | undefined;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The provider's working hours of today. */
export const WorkingHours = ({ hours, style, testID }: Props) => (
  <View style={style}>
    <Text type="BodySRegular" color={Colors.content.secondary} intlId={$tk.components.AvailabilityModal.workingHours} />
    <Text type="BodyMRegular" testID={testID}>
      {hours}
    </Text>
  </View>
);
