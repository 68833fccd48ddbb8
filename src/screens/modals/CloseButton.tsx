import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { IconButton } from '@/screens/generic/IconButton';
import { Layout } from '@/screens/generic/Layout';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  onPress(): void;
  isIrreversible?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The round close button in the corner of dialogs and bottom sheets. */
export const CloseButton = ({ style, ...props }: Props) => (
  <IconButton
    name="close"
    color={Colors.content.secondary}
    label={$tk.global.actions.close}
    testID={$tid.components.Modal.closeBtn}
    {...props}
    style={[styles.circle, style]}
  />
);

const size = Layout.touchableIconSize;

const styles = StyleSheet.create({
  circle: {
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: Colors.bg.neutralSecondary,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-start',
  },
});
