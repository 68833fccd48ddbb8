import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { Icon } from '@/uikit/Icon/Icon';
import { Colors } from '@/uikit/tokens/Colors';
import type { IconName } from '@/uikit/tokens/iconGlyphs';

export interface NavigationIconButtonProps extends Omit<TouchableProps, 'children'> {
  onPress(): void;
  iconName: IconName;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export const NavigationIconButton = ({ iconName, color, style, ...props }: NavigationIconButtonProps) => (
  <touchables.withoutFeedback role="button" {...props} style={[props.disabled && styles.disabled, style]}>
    <Icon name={iconName} size={24} color={color ?? Colors.content.primary} />
  </touchables.withoutFeedback>
);

/** For the headers of the reporter's stack. */
export const NavigationBackButton = ({
  iconName = 'arrow-left',
  ...props
}: Omit<NavigationIconButtonProps, 'iconName' | 'style'> & { iconName?: IconName }) => (
  <NavigationIconButton aria-label="Navigate back" {...props} iconName={iconName} />
);

const styles = StyleSheet.create({ disabled: { opacity: 0.5 } });
