/*
 * Draws a round button with a close icon that any panel can place. The caller sets the size, the
 * colours and the position, while the translated label, the button role and the larger touch area
 * are the same for each panel.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { gestureTouchables } from '@/platform/touchables';
import { Layout } from '@/screens/generic/Layout';
import { Icon } from '@/uikit/Icon/Icon';
import { useIntlMessage } from '@/uikit/useIntlMessage';

interface Props {
  /** Diameter. */
  size: number;
  iconSize: number;
  color: string;
  backgroundColor: string;
  onPress(): void;
  /**
   * Comes last in the style list, so it can override the size, colour and centring as well as set
   * the position.
   */
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/** The round button that closes a panel. Its touch area is larger than the button. */
export const PanelCloseButton = ({ size, iconSize, color, backgroundColor, onPress, style, testID }: Props) => (
  <gestureTouchables.dimming
    role="button"
    aria-label={useIntlMessage($tk.global.actions.close)}
    hitSlop={Layout.touchableIconHitSlop}
    onPress={onPress}
    style={[
      { width: size, height: size, borderRadius: size / 2, backgroundColor },
      { alignItems: 'center', justifyContent: 'center' },
      style,
    ]}
    testID={testID}
  >
    <Icon name="close" size={iconSize} color={color} />
  </gestureTouchables.dimming>
);
