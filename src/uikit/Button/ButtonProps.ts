import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { TouchableProps } from '@/platform/touchables/contract';
import type { PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import type { TextProps } from '../Text/Text';
import type { FontTypeName } from '../tokens/FontTypes';
import type { IconName } from '../tokens/iconGlyphs';
import type { ButtonAnimationTypeName, ButtonContentStyle, ButtonState, ButtonTypeName } from './ButtonStyles';

export interface ButtonProps extends Omit<TouchableProps, 'children' | 'style'> {
  type?: ButtonTypeName;
  fontType?: FontTypeName;
  fontTypes?: Partial<Record<ButtonState, FontTypeName>>;
  animationType?: ButtonAnimationTypeName;
  iconName?: IconName;
  iconSize?: number;
  intlId?: MessageId;
  intlValues?: PrimitiveIntlValuesMap;
  /** A text becomes the label. An element is only rendered if there is neither a label nor an icon. */
  children?: ReactNode;
  /** Shows the button as pressed. */
  pressed?: boolean;
  /** Shows a spinner instead of the label. Presses are still reported. */
  pending?: boolean;
  disabled?: boolean;
  /** Placement of the whole button. */
  style?: StyleProp<ViewStyle>;
  /** Style of the surface and the label, merged into that of the type. */
  contentStyle?: ButtonContentStyle;
  contentStyles?: Partial<Record<ButtonState, ButtonContentStyle>>;
  textProps?: TextProps;
  /** For buttons inside a container that is moved by gestures. */
  gestureHandlerCompatibleTouchable?: boolean;
}
